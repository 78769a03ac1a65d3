#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "liveops/tasks/ActionLink.h"

#include <optional>
#include <string>
#include <string_view>

// Something to do, while it is watched: what tasks and steps of the tutorial have in common. Each kind is a
// class that listens to one sort of event. GoalFactory makes it, and says how a new kind gets in.
class Goal {
public:
    virtual ~Goal() = default;
    void Shutdown() { m_subscriptions.Clear(); }    // watches no more; what it holds can still be read

    virtual std::optional<ActionLink> GetActionLink() const { return m_actionLink; }    // the way there
    std::string_view ClassName() const { return m_className; }

protected:
    virtual void OnInit() = 0;                          // subscribes, measures, and names the link
    virtual const std::string& ObjectId() const = 0;    // which mine, item, ... as its table says

    int ReadNumber(std::string_view text) const;    // 0, and a line in the log, if it is none
    int ReadNumber() const { return ReadNumber(ObjectId()); }
    template <NamedEnum T>
    T ReadName() const {    // likewise the first value
        const std::optional<T> value = EnumFromNameIgnoringCase<T>(ObjectId());
        if (!value) ReportObjectId();
        return value.value_or(T{});
    }
    void ReportObjectId() const;

    template <class T>
    T& Get() const {
        return m_services.Get<T>();
    }

    std::optional<ActionLink> m_actionLink;
    Subscriptions m_subscriptions;    // only callbacks of the goal itself

private:
    template <class Base, NamedEnum Type>
    friend class GoalFactory;

    Services& m_services = Services::Current();
    std::string_view m_className;
};
