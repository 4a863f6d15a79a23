/*
 * Takes the names between brackets from a message, looks up a card for each and gives the tiles to
 * the instantiator. A new message is handled by modelChanged, which keeps the names in substrings;
 * UpdateLinkedCardList then builds the tiles from them, and does so again with showAll when
 * LinkedTextLoadAll is pressed. Older messages begin with nothing but the tile that shows more.
 */
using vantrel.cards.archetypes;
using vantrel.social.chat;
using vrk.core.archetypes;
using vrk.core.binding.lists;

namespace vantrel.social;

/// <summary>Shows the cards that a message names between brackets, as in "look at [Kiln Hound]", below it.</summary>
public sealed class LinkedTextCardRenderer : Subscriber<VantrelChatMessage>
{
    [Authored]
    private bool usePremiumCards = true;

    /// <summary>How many there are before the player asks for all.</summary>
    [Authored]
    private int maxInitialLinkedCardsToRender = 5;

    [Authored]
    private ProviderInstantiator instantiator = null!;

    [Authored]
    private SceneEvent eventHasLinkedCards = new();

    [Authored]
    private SceneEvent eventHasNoLinkedCards = new();

    private List<string> substrings = [];
    private ChatListRenderer? chatListRenderer;

    /// <summary>What stands between brackets, each once.</summary>
    public static List<string> FindNames(string text)
    {
        var names = new List<string>();
        var start = -1;

        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '[')
            {
                // A second opening bracket starts afresh: "[old [Kiln Hound]" gives "Kiln Hound".
                start = i + 1;
            }
            else if (text[i] == ']' && start >= 0)
            {
                var name = text[start..i];
                start = -1;

                // Compares letter by letter, so "Kiln Hound" and "kiln hound" both stay. The
                // second is dropped later, when find() sees that its card is shown.
                if (!names.Contains(name))
                {
                    names.Add(name);
                }
            }
        }

        return names;
    }

    public void UpdateLinkedCardList(bool showAll)
    {
        var shown = new VersionedList<DataComposition>();
        var handled = 0;

        if (showAll || isRecent())
        {
            foreach (var name in substrings)
            {
                // Counts names that were looked at, whether or not a card was found. Otherwise an
                // unknown name would leave a tile for more with nothing behind it.
                handled++;

                if (find(name, shown) is { } card)
                {
                    shown.Add(card);
                }

                if (!showAll && shown.Count == maxInitialLinkedCardsToRender)
                {
                    break;
                }
            }
        }

        // With seven known names and a limit of 5 the loop stops at handled = 5, and the tile for
        // more follows as the sixth. With five names nothing is left over and no such tile comes.
        // An older message has handled = 0 and gets this tile alone.
        if (handled < substrings.Count)
        {
            shown.Add(new DataComposition(new BasicName(L.LT("social.linkedcards.showmore"))));
        }

        instantiator.Model = shown;
        (shown.Count == 0 ? eventHasNoLinkedCards : eventHasLinkedCards).Invoke();
    }

    protected override void start() => Finder.TryFind(out chatListRenderer);

    protected override void modelChanged()
    {
        substrings = Model!.Purpose is null && Model.SenderNameVisible ? FindNames(Model.Message) : [];
        // Goes out first, so that a message without names ends in this state; UpdateLinkedCardList
        // raises the other event if it has tiles.
        eventHasNoLinkedCards.Invoke();

        if (substrings.Count > 0)
        {
            UpdateLinkedCardList(showAll: false);
        }
    }

    private bool isRecent()
    {
        var last = chatListRenderer.Exists() ? chatListRenderer.PreviousChatMessageCardsToRender : 0;
        var lines = chatListRenderer.Exists() ? chatListRenderer.ChatListItems : [];
        // Of 20 lines with last = 5, those from index 15 on are recent. A message that isn't in
        // the list has index -1 and counts as old, unless last covers the whole list. Without a
        // chat list both numbers are 0, and the cards are shown at once.
        return last >= lines.Count || lines.IndexOf(Model!.Composition!) >= lines.Count - last;
    }

    /// <summary>Null if nobody knows the card, or if it is shown already.</summary>
    private DataComposition? find(string name, VersionedList<DataComposition> shown)
    {
        // Comes before the lookup by name, which reads this dictionary.
        ArchetypeUtil.UpdateArchetypeCardDictionary(Archetypes.Find());
        return ArchetypeUtil.GetArchetypeCardsFromName(name)?.Find(card =>
            (card.GetAttribute(VantrelAttributes.IsPremium).Value ?? false) == usePremiumCards
            && string.Equals(card.GetAttribute(VantrelAttributes.Name).Value?.DisplayText, name, StringComparison.OrdinalIgnoreCase)
            && !shown.Contains(card.Composition!))?.Composition;
    }
}
