using System.Collections;

namespace vrk.core.commands;

/// <summary>Runs an operation that is made only when its turn has come.</summary>
public class ExecuteLazyEnumerator : Command
{
    private readonly Func<IEnumerator> lazyContext;

    public ExecuteLazyEnumerator(Func<IEnumerator> lazyContext)
    {
        ArgumentNullException.ThrowIfNull(lazyContext);
        this.lazyContext = lazyContext;
    }

    public override string ToString() => $"ExecuteLazyEnumerator for: {Callback.Describe(lazyContext)}";

    protected override IEnumerator execute() => lazyContext();
}
