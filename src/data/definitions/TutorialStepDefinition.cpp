/*
 * Turns table rows and ready-made conditions into tutorial steps. A row is read field by field,
 * and the names it lists as tertiary tasks go to the second Create, which builds each one from
 * fixed values. Both ask the GameVariant about chapters, so the chapter a step waits for fits
 * where the game begins.
 */
#include "data/definitions/TutorialStepDefinition.h"

#include "core/DataRow.h"
#include "core/GameVariant.h"

#include <fmt/core.h>

TutorialStepDefinition TutorialStepDefinition::Factory::Create(const DataRow& row) const {
    TutorialStepDefinition step;
    step.taskId = row.Text("taskId");
    step.type = row.Name<TutorialStepType>("type");
    step.descriptionKey = row.Text("descriptionKey");
    step.objectId = row.Text("objectId");
    // Everybody starts in chapter 1, so the next one is always 2.
    if (step.type == TutorialStepType::UNLOCK_CHAPTER && m_variant->beginsInSecondChapter)
        step.objectId = "2";
    step.value = row.RequiredInt("value");
    step.reward = Reward::Factory::Create(row);
    // The same function reads the inner row, so a subtask may bring a subtask and tertiary tasks
    // of its own. The recursion ends at a row without one.
    if (row.Has("subtask"))
        step.subTask = std::make_shared<TutorialStepDefinition>(Create(row.Inner("subtask")));
    for (const Json& name : row.GetJson()["tertiaryTasks"].GetItems()) {
        // A name that is no TutorialStepDefinitionType is reported through the row and adds no
        // task.
        if (const auto type = EnumFromNameIgnoringCase<TutorialStepDefinitionType>(name.TextView()))
            step.tertiaryTasks.push_back(Create(*type));
        else
            row.Fail(fmt::format("\"tertiaryTasks\" can't hold \"{}\"", name.ToText()));
    }
    return step;
}

TutorialStepDefinition TutorialStepDefinition::Factory::Create(TutorialStepDefinitionType type) const {
    const auto make = [](TutorialStepType kind, std::string objectId, int value = 0) {
        TutorialStepDefinition step;
        step.type = kind;
        step.objectId = std::move(objectId);
        step.value = value;
        return step;
    };
    // hasChapters is asked first and outweighs beginsInSecondChapter. CHAPTER3UNLOCKED, for
    // example, waits for "999" without chapters, for "3" when the game begins in the second one,
    // and for "2" otherwise.
    const auto chapter = [&](const char* withoutChapters, const char* withoutFirst, const char* otherwise) {
        return make(TutorialStepType::UNLOCK_CHAPTER, !m_variant->hasChapters            ? withoutChapters
                                                      : m_variant->beginsInSecondChapter ? withoutFirst
                                                                                         : otherwise);
    };
    switch (type) {
        case TutorialStepDefinitionType::MINE2BUILT:
            return make(TutorialStepType::BUILD_MINE, "2");
        case TutorialStepDefinitionType::MINE3BUILT:
            return make(TutorialStepType::BUILD_MINE, "3");
        case TutorialStepDefinitionType::MINE6BUILT:
            return make(TutorialStepType::BUILD_MINE, "6");
        case TutorialStepDefinitionType::FOUNDRYBUILT:
            return make(TutorialStepType::UNLOCK_SKILL, "2,1");
        case TutorialStepDefinitionType::CHAPTER2UNLOCKED:
            return chapter("998", "2", "1");
        case TutorialStepDefinitionType::CHAPTER3UNLOCKED:
            return chapter("999", "3", "2");
        case TutorialStepDefinitionType::COMPLETED5AREAORDERS:
            return make(TutorialStepType::COMPLETE_ORDER, "Area", 5);
    }
    // Each enumerator returns above. What gets here is a value outside the enum, and it yields a
    // step of type INVALID.
    return {};
}

TutorialStepDefinition TutorialStepDefinition::Factory::debug_create_dialog_taks(std::string text) {
    TutorialStepDefinition step;
    step.type = TutorialStepType::DIALOG;
    step.descriptionKey = std::move(text);
    return step;
}
