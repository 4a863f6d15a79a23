/*
 * Renders three texts anew in each late frame: the match of the selection timeline, the match as
 * the animations have shown it, and a line on messages and queues. The first two go through the
 * same describe method, so they can be compared line by line. Only the last message is gathered by
 * a listener, as the rest can be read from the match state at any time.
 */
using System.Globalization;
using System.Text;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match;
using vantrel.match.flow;
using vantrel.match.state;
using vrk.core.account;
using vrk.core.data;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.engine.drawing;

namespace vantrel.scenes;

/// <summary>Writes down how a match stands: as it is, as the player has seen it so far, and what they still have to see.</summary>
public sealed class MatchTexts : Component
{
    [Authored]
    private Text actual = null!;

    [Authored]
    private Text shown = null!;

    /// <summary>The last message, and what waits.</summary>
    [Authored]
    private Text news = null!;

    /// <summary>
    /// Stays null, and is written as nothing, until the first sequence message arrives.
    /// </summary>
    private object? last;

    protected override void OnStarted() => SessionProvider.Find().AddListener<SequenceMessage>(hear);

    protected override void OnLateFrame()
    {
        var (now, seen, queue) = (MatchQueues.Find().GetSelectionTimeline, AnimationMatchData.Find(), Finder.FindOrThrow<MatchCommandQueue>());
        // Without a timeline or its entities the text is emptied, so nothing of a former match
        // stays on view.
        actual.Value = now?.Entities is { } known ? describe(known, now.CurrentPhase, now.ActivePlayer, now.StackEffects, now.AttackMap!) : "";
        shown.Value = seen.Entities is { } visible ? describe(visible, seen.CurrentPhase, seen.ActivePlayer.Value, seen.StackEffects, seen.AttackEffects) : "";
        news.Value = string.Create(
            CultureInfo.InvariantCulture,
            $"{last}\nIs shown: {queue.CurrentCommand}. Then: {queue.Count}. Not read yet: {countUnread(now?.GameID)}. Asked: {Selection.Get().OfferMessage?.GetType().Name}");
    }

    private void hear(SequenceMessage message) => last = message.Msg;

    /// <summary>
    /// Without a timeline there is no game to ask about, and the count is 0.
    /// </summary>
    private static int countUnread(GameID? game) => game is null ? 0 : MatchQueues.Find().GetCount(game);

    /// <summary>
    /// Takes the parts of the state one by one, because the timeline and the animation data are
    /// different types that hold them in different forms.
    /// </summary>
    private static string describe(VantrelEntities match, Phases phase, AccountID? active, StackEffects stack, AttackEffects attacks)
    {
        var text = new StringBuilder();
        // The active player is given as an account, so the player entity that it owns is looked up
        // for its name; if none is found, nameOf writes "nobody".
        text.AppendLine(
            CultureInfo.InvariantCulture,
            $"{phase}, turn of {nameOf(match.All.Values.FirstOrDefault(one => EntityUtil.IsPlayer(one) && one.OwningPlayerID == active))}");
        text.AppendLine(CultureInfo.InvariantCulture, $"Stack: {string.Join(", ", stack.Stack.Values.Select(entry => nameOf(match.Find(entry.Source))))}");
        text.AppendLine(CultureInfo.InvariantCulture, $"Attacks: {string.Join(", ", attacks.GetAllAttackers().Select(one => nameOf(match.Find(one))))}");
        // The defender is written first: "Wall Wolf" means that Wall blocks Wolf.
        text.AppendLine(
            CultureInfo.InvariantCulture,
            $"Blocks: {string.Join(", ", attacks.DefenderPairs.Select(pair => $"{nameOf(match.Find(pair.Defender))} {nameOf(match.Find(pair.Attacker))}"))}");

        foreach (var side in new[] { match.Player1, match.Player2 })
        {
            // Both sides must have their player entity, hand, field and discard pile by now, as
            // none of them is checked for null.
            var player = side.Player!;
            text.AppendLine();
            // Power that has no current value is written as 0.
            text.AppendLine(
                CultureInfo.InvariantCulture,
                $"{nameOf(player)}: {player.GetAttribute(VantrelAttributes.Health).Value} health, {player.GetOne<PlayerMana>().Current ?? 0} power");
            text.AppendLine(CultureInfo.InvariantCulture, $"Hand: {list(side.Hand!)}");
            text.AppendLine(CultureInfo.InvariantCulture, $"Field: {list(side.Field!)}");
            text.AppendLine(CultureInfo.InvariantCulture, $"Void: {list(side.Discard!)}");
        }

        return text.ToString();
    }

    /// <summary>Only those that the player knows. The order is nobody's business.</summary>
    private static string list(EntityComponent pile) => string.Join(", ", pile.Children.Where(static card => card.Introduced).Select(describe).Order());

    private static string describe(EntityComponent card)
    {
        // Strength decides whether numbers appear: 2 with a health of 3 gives " 2/3", and a card
        // without strength gets none, even if it has health.
        var numbers = card.GetAttribute(VantrelAttributes.Strength).Value is { } strength
            ? string.Create(CultureInfo.InvariantCulture, $" {strength}/{card.GetAttribute(VantrelAttributes.Health).Value}") : "";
        // Line breaks become semicolons to keep a pile on one line; missing or empty rules add no
        // brackets.
        var rules = card.TryGetOne<CardTextLookup>()?.DisplayText is { Length: > 0 } text ? $" ({text.Replace("\n", "; ", StringComparison.Ordinal)})" : "";
        return nameOf(card) + numbers + rules;
    }

    /// <summary>
    /// A missing entity, one without name data and one whose name is null all end up as "nobody".
    /// </summary>
    private static string nameOf(EntityComponent? entity) => entity?.TryGetOne<NameData>()?.Name ?? "nobody";
}
