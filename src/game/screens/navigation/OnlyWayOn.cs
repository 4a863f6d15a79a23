using vantrel.input;
using vrk.core.input.contexts;

namespace vantrel.navigation;

/// <summary>Nothing lies behind the screen: the key for back leads on, by what Enter presses. While that isn't there yet, it does nothing.</summary>
public sealed class OnlyWayOn : Component, IGoBackHandler
{
    bool IGoBackHandler.TryGoBack()
    {
        this.GetComponentOrThrow<EnterAndEscape>().GoOn();
        return true;
    }
}
