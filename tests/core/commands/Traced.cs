using System.Collections;

namespace vrk.core.tests.commands;

/// <summary>A command that notes in which frame it takes each step, and when it is disposed midway or at its end.</summary>
internal class Traced(List<string> trace, string name, int waits, params object?[] values) : Command
{
    public override string ToString() => name;

    public void Mark() => MarkCompleted();

    protected override IEnumerator execute()
    {
        try
        {
            for (var i = 0; i < waits; i++)
            {
                trace.Add($"{name}{i}@{Time.Frame}");
                yield return i < values.Length ? values[i] : null;
            }

            trace.Add($"{name}{waits}@{Time.Frame}");
            End();
        }
        finally
        {
            trace.Add($"{name} ended");
        }
    }

    protected virtual void End()
    {
    }
}

/// <summary>Fails in its last step.</summary>
internal class Failing(List<string> trace, string name, int waits) : Traced(trace, name, waits)
{
    public readonly Exception Failure = new IOException("broken");

    protected override void End() => throw Failure;
}
