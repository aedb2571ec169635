#include "game/events/cards/RevealedCard.h"

namespace game {

REGISTER_COMPONENT(RevealedCard)

// The largest chest has more cards than this one.
void RevealedCard::Rise() {
    if (Object().ActiveInHierarchy()) animator->SetTrigger("Rise");
}

void RevealedCard::TurnOver() {
    if (Object().ActiveInHierarchy()) animator->SetTrigger("TurnOver");
}

}  // namespace game
