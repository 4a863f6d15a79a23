using vantrel.match.emotes;
using vantrel.match.guidance.actions;
using vantrel.match.guidance.commands;
using vantrel.match.guidance.triggers;
using vantrel.match.selection;
using vrk.core.match.messages;

namespace vantrel.match.guidance;

/// <summary>Knows the command that does what the server wants.</summary>
public static class ClientActionFactory
{
    /// <param name="trigger">What the player is about to do, if that is why.</param>
    /// <param name="action">One that this client doesn't know is left out.</param>
    public static Command Create(ClientTrigger? trigger, ClientAction? action) => action switch
    {
        InstallEventResponse { EventResponse: { } response } => new InstallEventResponseCommand(response),
        UninstallEventResponse { Handle: { } handle } => new UninstallEventResponseCommand(handle),
        NopBlock => new NopBlockCommand(trigger),
        FailFeedback { Text: { } text } => new DisplayFailFeedback(text.DisplayText),
        WaitForMouse => new WaitForMouseCommand(),
        AutoEndTurn => new AutoEndTurnCommand(),
        VantrelSpecialEmote emote => new VantrelSpecialEmoteCommand(emote),
        _ => drop(action),
    };

    private static Noop drop(ClientAction? action)
    {
        Log.Error($"Dropping ClientAction: {action}");
        return new Noop();
    }
}
