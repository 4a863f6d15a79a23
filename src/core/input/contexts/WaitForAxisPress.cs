using System.Collections;

namespace vrk.core.input.contexts;

/// <summary>Waits until a named input is held.</summary>
public sealed class WaitForAxisPress(string name) : Command
{
    protected override IEnumerator execute() => WaitForAxisClick.Until(name, isHeld: true);
}

/// <summary>Waits until a named input isn't held.</summary>
public sealed class WaitForAxisRelease(string name) : Command
{
    protected override IEnumerator execute() => WaitForAxisClick.Until(name, isHeld: false);
}

/// <summary>Waits until a named input was pressed and let go. What is held already doesn't count.</summary>
public sealed class WaitForAxisClick(string name) : Command
{
    internal static IEnumerator Until(string name, bool isHeld)
    {
        while (Engine.Current.Input[name].Value >= 0.5f != isHeld)
        {
            yield return null;
        }
    }

    protected override IEnumerator execute()
    {
        yield return Until(name, isHeld: false);
        yield return Until(name, isHeld: true);
        yield return Until(name, isHeld: false);
    }
}
