#pragma once

namespace game {

// Prints who asks a player for what, day by day: three visits of ten minutes each, in which all wishes are granted. At
// the end it says what would bore.
void PrintQuestDiary(int days);

}  // namespace game
