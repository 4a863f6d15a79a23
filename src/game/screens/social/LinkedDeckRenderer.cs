/*
 * Reads the list in a deck message and shows either the box with the deck or the words in its
 * place. read() goes through all the lines before it writes to any view, so a list that it refuses
 * leaves title, picture, colours and count untouched.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.cards.render;
using vantrel.decks.text;
using vantrel.social.chat;
using vrk.core.archetypes;
using vrk.engine.drawing;

namespace vantrel.social;

/// <summary>Shows a deck that somebody has sent: its name and picture, or that of its finest card, its colours, and how large it is.</summary>
public sealed class LinkedDeckRenderer : Subscriber<VantrelChatMessage>
{
    /// <summary>Shows only if the list makes sense.</summary>
    [Authored]
    private SceneObject box = null!;

    /// <summary>Stands there otherwise.</summary>
    [Authored]
    private SceneObject words = null!;

    [Authored]
    private Text title = null!;

    [Authored]
    private Art picture = null!;

    [Authored]
    private Text colors = null!;

    [Authored]
    private Text count = null!;

    protected override void modelChanged()
    {
        // A message with another purpose isn't read at all.
        var isDeck = Model!.Purpose == Purposes.Deck && read(Model.Message);
        box.SetActive(isDeck);
        words.SetActive(!isDeck);
    }

    private bool read(string list)
    {
        var (archetypes, families) = (Archetypes.Find(), Finder.FindOrThrow<ArchetypeFamilyUtil>());
        var cards = new List<ArchetypeComponent>();
        var size = 0;

        var (name, chosen, lines) = DeckListFormat.Read(list);

        foreach (var line in lines)
        {
            // Only the deck itself counts, not what can be had during a match.
            if (DeckListFormat.IsMarketLine(line))
            {
                break;
            }

            // A count of 0 or of 1000 and more isn't taken as a card. Such a line, like any other
            // that isn't a card, refuses the whole list unless it reads as a format.
            if (DeckListFormat.TryReadCard(line, out var copies, out var key) && copies is > 0 and < 1000)
            {
                // Four copies add 4 to the size but one entry to the cards, which serve for
                // picture and colours alone. A card without a known archetype adds to the size and
                // brings no entry.
                size += copies;
                cards.AddRange(archetypes.ArchetypesForIDs(families.GetArchetypeFamilySet(key)).Take(1));
            }
            else if (!DeckListFormat.TryReadFormat(line, out _))
            {
                return false;
            }
        }

        // Without a known card there is nothing to take a picture from, and MaxBy below needs at
        // least one.
        if (cards.Count == 0)
        {
            return false;
        }

        // Rarity decides, and cost among equals: of two cards of the same rarity that cost 2 and
        // 5, the one for 5 wins. A missing rarity or cost counts as 0.
        var finest = cards.MaxBy(static card => ((int)(card.GetAttribute(VantrelAttributes.Rarity).Value ?? 0), card.TryGetOne<CardCostData>()?.Cost ?? 0))!;
        var own = chosen is null ? null : archetypes.ArchetypesForIDs([chosen]).FirstOrDefault();
        CardImage.Fill(picture, (own ?? finest).GetOne<ImageLookup>());
        title.Quote(name ?? L.LT("social.linkeddeck.title"));
        colors.Value = CardLook.Pips(cards.SelectMany(static card => card.TryGetOne<ColorsData>() ?? Enumerable.Empty<Colors>()).Distinct().Order())
            .Replace('\n', ' ');
        count.Value = L.LT("decks.size", size);
        return true;
    }
}
