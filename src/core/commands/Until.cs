using System.Collections;

namespace vrk.core.commands;

/// <summary>Waits until a condition holds. It is asked in every step, the first included.</summary>
public class Until(Func<bool> condition) : Command
{
    public override string ToString() => $"Until: {Callback.Describe(condition)}";

    protected override IEnumerator execute()
    {
        while (!condition())
        {
            yield return null;
        }
    }
}
