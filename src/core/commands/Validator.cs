using System.Collections;
using vrk.core.errors;

namespace vrk.core.commands;

/// <summary>Runs an operation and works its status out whenever it is asked for.</summary>
public class Validator<T>(T command, Func<T, ErrorInfo> validate) : Command, IFailable
    where T : IEnumerator
{
    public ErrorInfo Status => validate(command);

    protected override IEnumerator execute() => command;
}
