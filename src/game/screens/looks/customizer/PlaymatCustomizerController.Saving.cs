/*
 * Works out what would be kept of the player's choices, whether that differs from what is saved
 * and whether it may be saved, and then saves it. The comparison, the deck's piles and the
 * account's save build on storedFor, which turns a shown entry into the ID to keep. A deck gets
 * its piles in one go, while the account gets just what differs. The answers of IsDifferent and
 * ValidateSave are kept until Version moves, so a change that they should notice has to move it.
 */
using System.Collections;
using vantrel.cards.archetypes;
using vantrel.content;
using vantrel.decks.model;
using vantrel.looks.tiers;
using vantrel.prompts;
using vrk.core.archetypes;

namespace vantrel.looks.customizer;

/// <content>What the player has chosen goes into the deck that they build, or to the server.</content>
public partial class PlaymatCustomizerController
{
    [Authored]
    private SceneEvent onSaveSucceeded = new();

    [Authored]
    private SceneEvent onSaveFailed = new();

    private StepTask? saveRoutine;
    private (ulong Version, bool IsDifferent)? compared;
    private (ulong Version, LocalizableText? Refusal)? validated;

    /// <summary>Whether anything stands on the table otherwise than it is saved, and would be with a save.</summary>
    public bool IsDifferent
    {
        get
        {
            // Before the first call compared is null, which differs from any number, so that call
            // computes; later ones do so only when Version has moved.
            if (Version is var now && compared?.Version != now)
            {
                compared = (now, compare());
            }

            return compared!.Value.IsDifferent;
        }
    }

    /// <summary>Whether the choice may be saved.</summary>
    /// <param name="disabledTooltip">Why not.</param>
    public bool ValidateSave(out LocalizableText? disabledTooltip)
    {
        // A null Refusal means that saving is allowed, while validated itself being null means
        // that nothing was checked yet.
        if (Version is var now && validated?.Version != now)
        {
            validated = (now, findRefusal());
        }

        disabledTooltip = validated!.Value.Refusal;
        return disabledTooltip is null;
    }

    /// <summary>Whether the deck has something that is no longer chosen. What is only added doesn't count.</summary>
    public bool HasUnsavedChanges() => deckEditScene.Exists() && getCurrentCosmeticArchetypes().Any(pile =>
        deckEditScene.Model.GetCosmeticsArchetypeList(pile.Key) is { } saved ? !saved.All(pile.Value.Contains) : pile.Value.Length > 0);

    public void Event_Save()
    {
        // A second press while a save still runs does nothing, so two saves from here can't
        // overlap.
        if (saveRoutine is null or { IsEnded: true })
        {
            saveRoutine = StartTask(save());
        }
    }

    /// <summary>By the deck's piles. One that isn't there stays as it is, an empty one goes.</summary>
    internal Dictionary<string, ArchetypeID[]> getCurrentCosmeticArchetypes()
    {
        var piles = new Dictionary<string, ArchetypeID[]>();

        foreach (var (type, kind) in selections)
        {
            if (type == SelectionType.PlaymatSkins)
            {
                piles[kind.Pile] = [.. selectedPlaymatSkinList];
            }
            else if (storedFor(type) is { } chosen)
            {
                // For a look that the player may not keep storedFor gives null, and the pile is
                // left out; an empty array is put in and clears the pile.
                piles[kind.Pile] = chosen;
            }
        }

        foreach (var (i, phrase) in emotes.Chosen.Index())
        {
            piles[DeckConstants.GetEmotePileName(i)] = phrase is null ? [] : [phrase.ArchetypeID];
        }

        return piles;
    }

    /// <summary>
    /// Kinds for which storedFor gives null count as unchanged. Boards compare in order, so [A, B]
    /// differs from a saved [B, A].
    /// </summary>
    private bool compare() =>
        selections.Any(kind => kind.Key != SelectionType.PlaymatSkins && storedFor(kind.Key) is { } chosen && !isSaved(kind.Key, chosen))
        || !selectedPlaymatSkinList.SequenceEqual(savedPlaymatSkins())
        || emotes.IsDifferent;

    /// <summary>
    /// The first check that fails gives the tooltip. Boards are checked only where the server has
    /// data version 1_48, and an emote's place may be empty only for a deck.
    /// </summary>
    private LocalizableText? findRefusal() =>
        !isValid(SelectionType.Avatars) ? new("playmatCosmetics.tooltip.invalidAvatar")
        : !isValid(SelectionType.Totems) ? new("playmatCosmetics.tooltip.invalidTotem")
        : !isValid(SelectionType.CardBacks) ? new("playmatCosmetics.tooltip.invalidCardBack")
        : Finder.FindOrThrow<ServerDataVersionProvider>().HasServerDataVersion("1_48") && !isValid(SelectionType.PlaymatSkins)
            ? new("playmatCosmetics.tooltip.invalidPlaymatSkin")
            : emotes.Chosen.Any(phrase => phrase is null ? !IsForDeck : !entries.IsOwned(phrase)) ? new("playmatCosmetics.tooltip.invalidEmotes")
            : null;

    private IEnumerator save()
    {
        if (IsForDeck)
        {
            yield return new SavePlaymatCosmeticsToDeck(getCurrentCosmeticArchetypes(), deckNameData.Name);
            onSaveSucceeded.Invoke();
            yield break;
        }

        // Null tells the command to leave that look as it is, so just the differences are sent.
        var save = new SavePlaymatCosmeticsToAccount(
            changed(SelectionType.Avatars),
            changed(SelectionType.Totems),
            changed(SelectionType.CardBacks),
            selectedPlaymatSkinList.SequenceEqual(savedPlaymatSkins()) ? null : [.. selectedPlaymatSkinList],
            emotes.IsDifferent ? [.. emotes.Chosen.Select(static phrase => phrase?.ArchetypeID)] : null);
        yield return save.WithSpinnerWithoutMessage(VantrelModalScope.Session, waitForDisplayed: true);

        if (save.Status.Succeeded)
        {
            onSaveSucceeded.Invoke();
            yield break;
        }

        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(save.Status.Exception?.Message ?? ""));
        onSaveFailed.Invoke();

        ArchetypeID? changed(SelectionType kind) => storedFor(kind) is { } chosen && !isSaved(kind, chosen) ? chosen.FirstOrDefault() : null;
    }

    private bool isValid(SelectionType type)
    {
        var kind = selections[type];
        var chosen = kind.Archetype;
        var entry = kind.Selected.Selected;

        // Nothing chosen is fine for a deck, which then falls back on the account, but not for the
        // account itself.
        if (chosen is null)
        {
            return IsForDeck;
        }

        if (type == SelectionType.CardBacks && tieredProductProvider.GetTieredProduct(chosen.ArchetypeID) is not null)
        {
            // The player may have leafed to another tier than the entry in the list, so the tier
            // in the preview is what gets checked.
            if (previewOf(type) is var preview && preview.Exists())
            {
                entry = preview.GetCurrentCosmeticData() ?? entry;
                chosen = entry!.GetOne<ArchetypeComponent>();
            }
            else
            {
                Log.Warning(
                    "We have a tiered product for card backs, but no pagination system was setup in selectionPreviewControllers for it.  Make sure it is serialized there!");
            }
        }

        return entries.IsOwned(chosen) || CustomizerEntries.IsUnlocked(entry);
    }

    /// <summary>
    /// What is kept of the choice. The tier that the player has reached stands for the product itself, and so follows them to the next one.
    /// </summary>
    /// <returns>Empty for a deck that leaves it open; null for what the player only looks at.</returns>
    private ArchetypeID[]? storedFor(SelectionType type)
    {
        var kind = selections[type];

        if (kind.Archetype is not { } chosen)
        {
            return [];
        }

        var id = chosen.ArchetypeID;

        if (tieredProductProvider.GetTieredProduct(id) is var (product, _))
        {
            var preview = previewOf(type);

            if (!preview.Exists())
            {
                Log.Warning(
                    "We have a tiered product, but no pagination system was setup in selectionPreviewControllers for it.  Make sure it is serialized there!");
            }
            else if (preview.GetCurrentCosmeticData()?.TryGetOne<ArchetypeComponent>() is { } tier
                && tieredProductProvider.GetTieredProduct(tier.ArchetypeID)?.ProductID == product)
            {
                if (!entries.IsOwned(tier) && !CustomizerEntries.IsUnlocked(tier.Composition))
                {
                    return null;
                }

                // Say the player has reached tier T2 of product P. Showing T2 keeps P, which moves
                // on with them; showing T1, if they own it, keeps T1.
                id = tier.ArchetypeID == tieredProductProvider.EvaluateTieredProduct(product) ? product : tier.ArchetypeID;
            }
            else if (GetInitialCosmeticArchetype(type) is { } initial && tieredProductProvider.GetTieredProduct(initial)?.ProductID == product)
            {
                // The preview shows no tier of this product, so the one that stood there before
                // stays instead of giving way to the entry's own ID.
                id = initial;
            }
        }

        // The entry itself must be owned or unlocked too, even when a tier has replaced its ID.
        return entries.IsOwned(chosen) || CustomizerEntries.IsUnlocked(kind.Selected.Selected) ? [id] : null;
    }

    /// <summary>
    /// For a deck only its own pile counts, not the account's look behind it: choosing outright
    /// what the account already has is a difference. An empty choice gives null, which equals a
    /// pile that isn't there.
    /// </summary>
    private bool isSaved(SelectionType type, ArchetypeID[] chosen) =>
        (IsForDeck ? firstOf(type) : GetInitialCosmeticArchetype(type)) == chosen.FirstOrDefault();

    /// <summary>
    /// Null both where no preview is set up for the kind and where its items don't exist.
    /// </summary>
    private InstantiateCosmeticPreviewItems? previewOf(SelectionType type) =>
        Array.Find(selectionPreviewControllers, preview => preview.SelectionType == type)?.CosmeticPreviewItems is var items && items.Exists() ? items : null;
}
