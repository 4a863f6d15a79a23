/*
 * Carries out event responses and blocks as commands that are done at once, without waiting for a
 * frame. Installing and uninstalling look up the ClientEventResponder only when they run, while a
 * block uses the trigger that it was given.
 */
using System.Collections;
using vantrel.match.guidance.triggers;
using vrk.core.ids;

namespace vantrel.match.guidance.commands;

/// <inheritdoc cref="actions.InstallEventResponse"/>
public sealed class InstallEventResponseCommand(ClientEventResponse response) : Command
{
    protected override IEnumerator execute()
    {
        Finder.FindOrThrow<ClientEventResponder>().InstallResponse(response);
        yield break;
    }
}

/// <inheritdoc cref="actions.UninstallEventResponse"/>
public sealed class UninstallEventResponseCommand(ClientEventResponseID handle) : Command
{
    protected override IEnumerator execute()
    {
        Finder.FindOrThrow<ClientEventResponder>().UninstallResponse(handle);
        yield break;
    }
}

/// <inheritdoc cref="actions.NopBlock"/>
public sealed class NopBlockCommand(ClientTrigger? trigger) : Command
{
    /// <summary>
    /// Only a trigger can be denied, so without one this throws when it runs, not when it is
    /// created.
    /// </summary>
    protected override IEnumerator execute()
    {
        (trigger ?? throw new InvalidOperationException("Why is the server sending NopBlock inside a RunClientAction that makes no sense.")).Deny();
        yield break;
    }
}
