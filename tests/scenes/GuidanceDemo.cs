/*
 * Builds guidance actions, such as arrows, popups and event responses, and dispatches them through
 * the session as offline messages for the current match. The methods that show an arrow go through
 * point, which takes the former one away first, so this component keeps one arrow at a time. Hold
 * installs two event responses and Free uninstalls them by the same handles. A current match must
 * exist before any action is run, and pointing at a card needs the match's entities too.
 */
using vantrel.cards.archetypes;
using vantrel.localization;
using vantrel.match;
using vantrel.match.guidance;
using vantrel.match.guidance.actions;
using vantrel.match.guidance.events;
using vantrel.match.state;
using vrk.core.ids;
using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.scenes;

/// <summary>Guides the player through a recorded match, as a script of the server would.</summary>
public sealed class GuidanceDemo : Component
{
    private const string guide = "avatar/justice/the-lamplighter";
    /// <summary>
    /// Kept for the life of the component, since Free can only uninstall what Hold installed by
    /// naming the same handle.
    /// </summary>
    private readonly ClientEventResponseID held = new(Guid.NewGuid());
    private readonly ClientEventResponseID passed = new(Guid.NewGuid());
    /// <summary>
    /// Handle of the arrow that was shown last, or null once it has been hidden.
    /// </summary>
    private ArrowID? arrow;

    private static PlayerEntities mine => AnimationMatchData.Find().Entities!.Player1;

    private static PlayerEntities theirs => AnimationMatchData.Find().Entities!.Player2;

    /// <summary>Only one card can be played, and why is said.</summary>
    public void Hold()
    {
        // The hand must hold at least one card. Arrow, name and archetype are taken from this same
        // card, so that they agree.
        var card = mine.Hand!.Children[0];
        var name = card.GetAttribute(VantrelAttributes.Name).Value!.DisplayText;
        point($"Power pays for everything that has a name. <b>{name}</b> is the one you can pay now.", card);
        var archetype = card.GetAttribute(VantrelAttributes.ArchID).Value;
        install(held, new SelectionStepOne { ArchetypeID = archetype, IsReverse = true }, $"First {name}. The rest is patient.");
        install(passed, new ContinueClick(), $"You still have {name} in your hand.");
    }

    public void Free()
    {
        run(new UninstallEventResponse { Handle = held });
        run(new UninstallEventResponse { Handle = passed });
        Hide();
    }

    public void Mine() => point("This one stands where you left it. It is good at that.", mine.Field!.Children[0]);

    /// <summary>
    /// Takes the last child, where Mine takes the first; either fails on an empty field.
    /// </summary>
    public void Theirs() => point("He has something that flies. You have something that doesn't.", theirs.Field!.Children[^1]);

    public void Sun() => point("That is all for this turn. Press the sun; it is used to it.", null, "EndTurnButton");

    public void Health() => point("When this is at nothing, you have won. Until then it is only a number.", null, "OpponentHealth");

    public void Say() => point("No hurry. The lamps have waited all day.", null);

    public void Read() => run(new ShowVantrelPopup
    {
        Text = new UnlocalizedText("The sun has gone out, and I am late. Both happen, but seldom on one evening."), Kwargs = { ["Image"] = guide },
    });

    public void Hide()
    {
        // Makes a second call do nothing, so Free and point can call this without knowing whether
        // an arrow is up.
        if (arrow is not null)
        {
            run(new HideArrow { Handle = arrow });
            arrow = null;
        }
    }

    private static void install(ClientEventResponseID handle, ClientEvent awaited, string reason) => run(new InstallEventResponse
    {
        EventResponse = new ClientEventResponse
        {
            Handle = handle,
            Event = awaited,
            Actions = [new FailFeedback { Text = new UnlocalizedText(reason) }, new NopBlock()],
        },
    });

    private static void run(ClientAction action) =>
        SessionProvider.Find()
            .DispatchOfflineMessage(new SequenceMessage { Msg = new RunClientAction { GameID = CurrentMatch.Instance!.GameID, ClientAction = action } });

    /// <summary>
    /// Points at an entity or at a named place. Say gives neither, which sends an empty entity list
    /// and an empty place with the words.
    /// </summary>
    private void point(string words, EntityComponent? at, string place = "")
    {
        // Must come first: the new handle overwrites the field, and the former arrow could then no
        // longer be hidden.
        Hide();
        run(new ShowArrow
        {
            Handle = arrow = new ArrowID(Guid.NewGuid()), EntityIDs = at is null ? [] : [at.EntityID], AdditionalParams = place,
            Label = new UnlocalizedText(words), Kwargs = { ["Image"] = guide },
        });
    }
}
