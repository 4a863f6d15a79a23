/*
 * Gathers what clients must know of a card set in three collections: archetypes, abilities and
 * texts by key. The constructor fills them once, going through cards with their plans, belongings,
 * theme decks, campaigns with their puzzles, chapters and the names of sets. Afterwards they are
 * only read, through the three properties. Texts are added with Add throughout, so a key that
 * comes up twice throws instead of replacing another text.
 */
using vantrel.server.campaigns;
using vantrel.server.campaigns.nights;
using vantrel.server.campaigns.puzzles;
using vantrel.server.wire;

namespace vantrel.server.cards.definitions;

/// <summary>The card set as clients know it: archetypes, abilities and texts.</summary>
internal sealed class Definitions
{
    private readonly List<Archetype> archetypes = [];
    private readonly List<AbilityDefinition> abilities = [];
    private readonly Dictionary<string, string> texts;

    public Definitions(CardSet set, Campaigns? campaigns = null, Chapters? chapters = null)
    {
        // A copy, so that the texts added below do not end up among the set's words.
        texts = new Dictionary<string, string>(set.Words.Texts);

        foreach (var card in set.Cards)
        {
            add(new CardDefinition(card, set));

            // Plans are made from their site here and get definitions of their own, because the
            // site's attributes refer to their IDs.
            foreach (var plan in CardDefinition.PlansOf(card))
            {
                add(new CardDefinition(plan, set));
            }
        }

        foreach (var belonging in set.Belongings)
        {
            archetypes.Add(ProductDefinition.Of(belonging));
            texts.Add(TextKeys.NameOf(belonging.Number), belonging.Name);
            texts.Add(TextKeys.FlavorOf(belonging.Number), belonging.Flavor);
        }

        foreach (var deck in set.Decks)
        {
            archetypes.Add(ProductDefinition.Of(deck));
            texts.Add(TextKeys.NameOf(deck), deck.Name);
            texts.Add(TextKeys.DescriptionOf(deck), deck.Description);
        }

        // Without campaigns the loop runs over nothing, which is why campaigns cannot be null
        // inside it. Chapters are treated alike.
        foreach (var campaign in campaigns?.All ?? [])
        {
            archetypes.Add(campaign.ArchetypeIn(campaigns!));

            if (campaign.PremiumArchetype is { } premium)
            {
                archetypes.Add(premium);
            }

            texts.Add(campaign.NameKey, campaign.Name);

            // OfType passes over nodes that have no match or one that is not a puzzle.
            foreach (var puzzle in campaign.Nodes.Select(static node => node.Match).OfType<Puzzle>())
            {
                texts.Add(puzzle.NameKey, puzzle.Name);
                texts.Add(puzzle.FactsKey, puzzle.Facts);
            }
        }

        foreach (var chapter in chapters?.All ?? [])
        {
            archetypes.AddRange(chapter.Archetypes);
            texts.Add(chapter.NameKey, chapter.Name);
        }

        foreach (var (number, name) in set.Sets)
        {
            texts.Add(TextKeys.NameOfSet(number), name);
        }
    }

    public IReadOnlyList<Archetype> Archetypes => archetypes;

    public IReadOnlyList<AbilityDefinition> Abilities => abilities;

    /// <summary>All that players read, in English, by key.</summary>
    public IReadOnlyDictionary<string, string> Texts => texts;

    private void add(CardDefinition definition)
    {
        archetypes.AddRange(definition.Archetypes);
        abilities.AddRange(definition.Abilities);

        foreach (var (key, text) in definition.Texts)
        {
            texts.Add(key, text);
        }
    }
}

/// <param name="Set">That the ability's card belongs to.</param>
internal sealed record AbilityDefinition(Guid ID, int Set, GameAttribute[] Attributes);
