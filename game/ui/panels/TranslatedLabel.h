#pragma once
// Gives a label the text of a term, in the player's language:
//
//     "Title": { "Label": { "style": "Title" }, "TranslatedLabel": { "term": "Panels/GDPRPanel/Title" } }

#include "engine/core/Component.h"
#include "engine/data/Fields.h"

namespace game {

class TranslatedLabel : public engine::Component {
public:
    const std::string& Term() const { return term; }

    void OnCreated() override;

protected:
    std::string term;

    BOOST_DESCRIBE_CLASS(TranslatedLabel, (), (term), (), ())
};

}  // namespace game
