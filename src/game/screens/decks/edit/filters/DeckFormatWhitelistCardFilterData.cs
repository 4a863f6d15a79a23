/*
 * Fetches the allowed-cards rule of the current deck format and, while enabled, puts each card to
 * it. Attaching finds the DeckFormatData in the same composition. The rule is fetched again only
 * when Version differs from the cached one, and Matches checks this first, so a new format takes
 * effect with the next card.
 */
using vantrel.decks.formats;
using vantrel.decks.formats.rules;
using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>Shows cards that a deck of the screen's format may have. It follows the <see cref="DeckFormatData"/> beside it.</summary>
public sealed class DeckFormatWhitelistCardFilterData : DeckEditFilterData
{
    private readonly bool enabledByDefault;
    private readonly bool alwaysEnabled;
    private bool enabled;
    private DeckFormatData? deckFormatData;
    private ulong cachedVersion;
    private AllowedCardsRule? cachedAllowedCardsRule;

    /// <param name="enabledByDefault">Whether it works from the beginning, and again after each reset.</param>
    /// <param name="alwaysEnabled">Nobody can switch it off.</param>
    public DeckFormatWhitelistCardFilterData(bool enabledByDefault = true, bool alwaysEnabled = true)
    {
        (this.enabledByDefault, this.alwaysEnabled) = (enabledByDefault, alwaysEnabled);
        enabled = enabledByDefault || alwaysEnabled;
    }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (!value && alwaysEnabled)
            {
                Log.Warning($"Trying to disable {GetType().Name} which is set to be always enabled; ignoring.");
            }
            else
            {
                change(ref enabled, value);
            }
        }
    }

    public override bool FilteringActive => enabled;

    /// <summary>
    /// The format's version is part of the sum, so a change of format outdates both the cached rule
    /// and lists that compare versions.
    /// </summary>
    public override ulong Version => base.Version + Versions.Of(deckFormatData);

    public override bool Matches(ArchetypeComponent card)
    {
        update();
        // Switched off, or without a provider or a rule for the format, it lets every card
        // through.
        return !enabled || cachedAllowedCardsRule is not { } rule || rule.ValidateArchetype(card);
    }

    /// <summary>
    /// With alwaysEnabled this gives true even if enabledByDefault is false, so the setter never
    /// refuses it.
    /// </summary>
    public override void Reset() => Enabled = enabledByDefault || alwaysEnabled;

    protected override void attaching(DataComposition composition)
    {
        deckFormatData = composition.GetOne<DeckFormatData>();
        update();
    }

    private void update()
    {
        if (cachedVersion != Version)
        {
            cachedVersion = Version;
            cachedAllowedCardsRule = Finder.TryFind(out DeckValidationProvider? formats) ? formats.GetAllowedCards(deckFormatData?.DeckFormatID) : null;
        }
    }
}
