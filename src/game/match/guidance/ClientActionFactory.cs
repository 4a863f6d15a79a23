/*
 * Turns an action of the server's script into the command that carries it out;
 * ClientEventResponder asks for one at a time as it runs a trigger's responses. Many patterns test
 * not just the type but also the fields that the command needs, so an arrow without its handle
 * ends in drop like an unknown action. Plain arrows go through point, which chooses by the number
 * of entities: none gives a position, one gives that entity, and two or more throw.
 * ShowArrowWhileAttacking with two entities is dropped instead, since its pattern asks for exactly
 * one.
 */
using vantrel.match.emotes;
using vantrel.match.guidance.actions;
using vantrel.match.guidance.arrows;
using vantrel.match.guidance.commands;
using vantrel.match.guidance.popups;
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
        FailFeedback { Text: { } text } => new DisplayFailFeedback(text),
        WaitForMouse => new WaitForMouseCommand(),
        AutoEndTurn => new AutoEndTurnCommand(),
        ShowArrowUntilInput { Handle: not null } arrow => new ShowArrowUntilInputCommand(arrow, point(arrow)),
        ShowArrow { Handle: not null } arrow => point(arrow),
        HideArrow { Handle: { } handle } => new HideArrowCommand(handle),
        ShowArrowWhileAttacking { EntityIDs.Length: 1, Handle: not null } arrow => new ShowArrowWhileAttackingCommand(arrow, whileNotAttacking: false),
        ShowArrowWhileNotAttacking { EntityIDs.Length: 1, Handle: not null } arrow => new ShowArrowWhileAttackingCommand(arrow, whileNotAttacking: true),
        ShowArrowWhileBlockerDeclared { Handle: not null } arrow => new ShowArrowWhileBlockingCommand(arrow),
        ShowArrowOnEndTurnAlways { Handle: not null } arrow => new ShowArrowOnEndTurnAlwaysCommand(arrow),
        ShowVantrelPopup { Text: not null } popup => new ShowVantrelPopupCommand(popup),
        ZoomCard zoom => new ZoomCardCommand(zoom),
        ZoomAndRegenerate zoom => new ZoomAndRegenerateCommand(zoom),
        Voiceover line => new VoiceoverCommand(line),
        VantrelSpecialEmote emote => new VantrelSpecialEmoteCommand(emote),
        _ => drop(action),
    };

    /// <summary>Without a card, and without a place that this client knows, there are only words.</summary>
    private static ShowArrowAtPositionCommand point(ArrowAction arrow) => arrow.EntityIDs.Length switch
    {
        0 => new ShowArrowAtPositionCommand(arrow, ArrowPlaces.Find(arrow.AdditionalParams)),
        1 => new ShowArrowCommand(arrow),
        _ => throw new InvalidOperationException($"An arrow can't point at {arrow.EntityIDs.Length} things."),
    };

    /// <summary>
    /// Null comes here too, as no type pattern matches it. The Noop takes the place of a command,
    /// so that the responder still has something to yield and goes on with the next action.
    /// </summary>
    private static Noop drop(ClientAction? action)
    {
        Log.Error($"Dropping ClientAction: {action}");
        return new Noop();
    }
}
