using System.Collections;

namespace vrk.core.commands;

/// <summary>Waits while a condition holds. It is asked in every step, the first included.</summary>
public class While(Func<bool> condition) : Command
{
    public override string ToString() => $"While: {Callback.Describe(condition)}";

    protected override IEnumerator execute()
    {
        while (condition())
        {
            yield return null;
        }
    }
}
