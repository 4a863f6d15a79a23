/*
 * Turns the text of a deck list into a new deck, line by line. Card lines go from execute to add,
 * which looks up the versions of a card with find and spreads the wanted copies over them with
 * put; a market line switches the target from mainDeck to market. Once the lines are read, finish
 * builds the deck, chooses its flavor, validates it and sets ImportedDeck. A line that can't be
 * used ends the run with ImportedDeck still null. An instance serves one run, since mainDeck,
 * market and used are never emptied.
 */
using System.Collections;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.collection;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.formats.rules;
using vantrel.decks.model;
using vantrel.prompts;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.collection;
using vrk.core.decks;
using vrk.core.switchboard;

namespace vantrel.decks.text;

/// <summary>
/// Makes a deck of a deck list. It takes the copies that the player owns, the finest ones first; cards that they lack are in the deck all
/// the same, which can't be played then.
/// </summary>
/// <param name="collectionViewStacks">What the player owns.</param>
/// <param name="sharedDeckString">The deck list.</param>
public sealed class ImportSharedDeckCommand(IArchetypeStacks collectionViewStacks, string sharedDeckString) : ImportDeckCommand
{
    /// <summary>Cards that have got another number since lists were written with the old one.</summary>
    private static readonly Dictionary<CardExportKey, CardExportKey> exportKeyFallbacks = new()
    {
        [new(0, 1)] = new(2, 2),
        [new(0, 23)] = new(2, 103),
        [new(0, 52)] = new(2, 201),
        [new(0, 57)] = new(2, 216),
        [new(0, 59)] = new(2, 171),
        [new(0, 64)] = new(2, 231),
        [new(0, 65)] = new(2, 186),
        [new(1006, 21)] = new(7, 156),
        [new(1006, 22)] = new(7, 162),
        [new(1006, 23)] = new(7, 178),
        [new(1006, 24)] = new(7, 184),
        [new(1006, 25)] = new(7, 190),
    };

    private readonly DeckValidationProvider formats = Finder.FindOrThrow<DeckValidationProvider>();
    private readonly ArchetypeFamilyUtil families = Finder.FindOrThrow<ArchetypeFamilyUtil>();
    private readonly Archetypes archetypes = Archetypes.Find();
    private readonly List<ArchetypeID> mainDeck = new(64);
    private readonly List<ArchetypeID> market = new(64);
    /// <summary>
    /// Copies put into either pile so far, by version. Both piles draw on the same owned copies, so
    /// what the main deck took isn't offered to the market again.
    /// </summary>
    private readonly Dictionary<ArchetypeID, int> used = [];
    private readonly HashSet<ArchetypeID> unlockedSigils = BasicMana.GetUnlockedSigils();
    private readonly bool hasNewMarketRules = Finder.FindOrThrow<FeatureSwitchboard>().GetStatus("newmarketrules");

    protected override IEnumerator execute()
    {
        var (name, picture, lines) = DeckListFormat.Read(sharedDeckString);
        string? flavor = null;

        // The first line must be a card or a format, which also turns away an empty list. Unless
        // that line begins with a digit, fault stays null and TellFailure falls back to its
        // general message.
        if (lines is not [var first, ..] || !(DeckListFormat.TryReadCard(first, out _, out _) || DeckListFormat.TryReadFormat(first, out _)))
        {
            Log.Warning("Shared deck does not contain a valid string for import");

            // Somebody has written it by hand.
            if (lines is [var written, ..] && char.IsAsciiDigit(written[0]))
            {
                blame("deckbuilder.import.ending", written);
            }

            yield break;
        }

        var pile = mainDeck;

        foreach (var line in lines)
        {
            if (DeckListFormat.TryReadCard(line, out var count, out var key))
            {
                if (!add(pile, key, count))
                {
                    Log.Warning($"No matching archetypes found for Set{key.SetNumber} #{key.CardNumber}");
                    blame("deckbuilder.import.line", $"{line})");
                    yield break;
                }
            }
            else if (DeckListFormat.TryReadFormat(line, out var format))
            {
                // The flavor can't be looked up before the provider is ready, so the command
                // yields until then. Of several format lines, the last one counts.
                while (!formats.Initialized)
                {
                    yield return null;
                }

                flavor = formats.GetDeckSelectFlavorInfo(format).FlavorName;
            }
            else if (pile == mainDeck && DeckListFormat.IsMarketLine(line))
            {
                // This happens once: with market as the target, a second market line falls through
                // to the last branch and fails the import.
                pile = market;
            }
            else
            {
                Log.Warning($"Line {line} does not match the export format");
                blame("deckbuilder.import.ending", line);
                yield break;
            }
        }

        finish(name, picture, flavor);
    }

    /// <param name="words">What is wrong with the line.</param>
    /// <param name="line">It can be anything that the player has copied, of whatever length.</param>
    private void blame(string words, string line) => fault = L.LT(words, StringUtil.Ellipsify(line, 45, "…"));

    private void finish(string? name, ArchetypeID? picture, string? flavor)
    {
        // Market cards beyond the limit are cut off without a message, so they never reach the
        // validation below.
        var deck = new SerializableDeck
        {
            Name = name is null ? L.LT("deckbuilder.importeddeck.name") : DeckName.Fit(name),
            Piles =
            {
                [DeckConstants.GENERAL_PILE] = [.. mainDeck],
                [DeckConstants.MARKET_PILE] = [.. market.Take(MaxMarketCountRule.GetMaxMarketSize(mainDeck))],
            },
        };
        var piles = DeckUtil.StripPileSpecification(Pile.GetPiles(deck));
        // Without a format line, a deck that passes the Expedition validator gets that flavor; if
        // it fails, or there is no such validator, it gets the default.
        flavor ??= formats.GetValidator(PregameDeckFormatUtil.ExpeditionDeckFormatID)?.Validate(piles) == true
            ? DeckFormatData.EXPEDITION_FLAVOR
            : DeckFormatData.DefaultDeckFlavor;
        // The default flavor is not stored as such: DeckFlavors.OfCards works out the flavors from
        // the piles instead. Any other flavor is stored alone.
        deck.Attributes = new(
            [VantrelAttributes.DeckFormatFlavors.Factory(flavor == DeckFormatData.DefaultDeckFlavor ? DeckFlavors.OfCards(piles.Values) : [flavor])]);

        if (DeckValidationFactory.GetImportValidator().Validate(piles, out var errors))
        {
            // Without one that the player owns, the deck gets another when they first see it.
            if (picture is not null && Collection.Find().GetTotalCount(picture) > 0)
            {
                // The picture goes in only now, since the piles that were validated had been taken
                // from the deck before.
                deck.Piles[DeckConstants.DECK_BOX_PILE] = [picture];
            }

            ImportedDeck = VantrelDecks.Create(deck);
        }
        else
        {
            // The prompt already lists the errors; this keeps TellFailure from showing a second
            // message.
            isExplained = true;
            CommandUtil.Execute(new DisplayVantrelPrompt(
                VantrelModalScope.Session,
                new OkPrompt($"{L.LT("deckimport.validationfailed.errors.body")}\n{ValidationError.Describe(errors)}", "deckimport.validationfailed.header")));
        }
    }

    /// <returns>False if nobody knows the card.</returns>
    private bool add(List<ArchetypeID> pile, CardExportKey key, int count)
    {
        var versions = find(key);

        if (versions.Count == 0)
        {
            return false;
        }

        var isBasic = versions.Exists(static card => card.GetOne<CardTypeData>().IsFreeMana);

        // A text may ask for more than any deck can hold, and more than there is room for.
        var wanted = Math.Min(count, isBasic ? DeckConstants.Default.MaxDeckCount : DeckConstants.Default.MaxCardInstancesDefault);

        // Finest first, each version gives what is owned and not yet used. With 4 wanted, 1 fine
        // and 2 plain copies owned, the loop puts 1 and then 2, and leaves 1 for the call after
        // it.
        foreach (var card in versions)
        {
            // A market card whose family is already in the main deck is left out, yet counts as
            // read, so the import goes on. The main deck is complete by then, because the target
            // never switches back.
            if (hasNewMarketRules && pile == market && families.GetArchetypeFamilySet(card.ArchetypeID).Any(mainDeck.Contains))
            {
                return true;
            }

            // One owned or unlocked basic stands for any number of them. Subtracting from
            // int.MaxValue can't overflow, as used holds no negative counts.
            var available = !isBasic ? collectionViewStacks.Counts.GetValueOrDefault(card.ArchetypeID)
                : isOwned(card.ArchetypeID) ? int.MaxValue
                : 0;
            wanted -= put(pile, card.ArchetypeID, Math.Min(available - used.GetValueOrDefault(card.ArchetypeID), wanted));
        }

        // Copies that the player lacks go in as the base version, or as the finest if there is no
        // base. They count as used too, so the difference in the loop can drop below zero on a
        // later line; put ignores that.
        put(pile, families.GetBaseArchetypeID(versions[0]) ?? versions[0].ArchetypeID, wanted);
        return true;
    }

    private bool isOwned(ArchetypeID card) => unlockedSigils.Contains(card) || Collection.Find().GetTotalCount(card) > 0;

    private int put(List<ArchetypeID> pile, ArchetypeID card, int count)
    {
        if (count < 1)
        {
            return 0;
        }

        pile.AddRange(Enumerable.Repeat(card, count));
        used[card] = used.GetValueOrDefault(card) + count;
        return count;
    }

    /// <summary>The versions of a card, the finest first. Lists that don't know sets yet mean the first one.</summary>
    private List<ArchetypeComponent> find(CardExportKey key)
    {
        // The first key with a known family wins. For set 0, card 23, that means 0/23, then 2/103,
        // then 1/23. A key without a fallback is merely tried again, and if none is known the
        // result is empty, which add reports as false.
        CardExportKey[] keys = [key, exportKeyFallbacks.GetValueOrDefault(key, key), key with { SetNumber = key.SetNumber == 0 ? 1 : key.SetNumber }];
        var family = keys.Select(families.GetArchetypeFamilySet).FirstOrDefault(static found => found.Count > 0) ?? [];
        List<ArchetypeComponent> cards = [.. archetypes.ArchetypesForIDs(family)];
        cards.Sort(SortUtil.SortCardsForAutomaticAddToDeck);
        return cards;
    }
}
