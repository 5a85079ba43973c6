// Routines that must not compile. CTest hands this file to the compiler once for each case, and once with none.

#include <string>

#include "engine/core/component.h"

class Bell : public Component {
public:
    Routine Swing(std::string, Ref<Object>) { co_await NextFrame(); }

    Routine Ring() {
        Run swing = StartRoutine(Swing("softly", object));
        co_await swing;
        co_await Until([&] { return !swing.IsRunning(); });
#if defined(Lambda)
        StartRoutine([&]() -> Routine { co_await NextFrame(); }());
#elif defined(StartInAWait)
        co_await StartRoutine(Swing("softly", object));
#elif defined(WaitWithoutAStart)
        co_await Swing("softly", object);
#elif defined(NeverStarted)
        Swing("softly", object);
#elif defined(CopyingCondition)
        co_await Until([swing] { return !swing.IsRunning(); });
#endif
    }

#if defined(Reference)
    Routine Say(const std::string&) { co_return; }
#elif defined(RawPointer)
    Routine Follow(Object*) { co_return; }
#elif defined(View)
    Routine Say(std::string_view) { co_return; }
#endif
};
