using vantrel.campaigns;
using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.ui;

namespace vantrel.landing;

/// <summary>
/// Keeps the button of a game mode locked until the player has come far enough, and has it say what opens it. The server can decide that
/// for each mode.
/// </summary>
public sealed class ProgressionLockedButton : VersionedView<Attribute<Dictionary<string, bool>>>, ISelectableValidatorWithTooltip
{
    [Authored]
    private GameModes gameMode;

    /// <summary>Says what opens the mode, where the server doesn't.</summary>
    [Authored]
    private string disabledTooltipLocKey = "";

    private Attribute<Dictionary<string, LocalizableText>> tooltipAttribute = null!;
    private Attribute<bool?> hasNotBeatenGauntletAttribute = null!;
    private AdvancedCampaignProvider advancedCampaignProvider = null!;
    private string gameModeString = "";

    /// <summary>Whether it has found out and told.</summary>
    public bool HasDecided { get; private set; }

    public bool ProgressionLocked { get; private set; }

    public LocalizableText? DisabledTooltip { get; private set; }

    public bool Validate => !ProgressionLocked;

    public bool enabled => Enabled;

    [Authored("onButtonLocked")]
    private SceneEvent<bool> onButtonLocked { get; } = new();

    [Authored("onButtonUnlocked")]
    private SceneEvent<bool> onButtonUnlocked { get; } = new();

    /// <summary>An attribute that the account doesn't have counts as well.</summary>
    protected override ulong currentModelVersion =>
        base.currentModelVersion + hasNotBeatenGauntletAttribute.Version + advancedCampaignProvider.Version + 1;

    protected override void OnStarted()
    {
        base.OnStarted();

        // The session may have ended on the way home.
        if (!AccountProvider.Find().Initialized)
        {
            return;
        }

        var account = AccountProvider.Find().Account;
        gameModeString = $"{gameMode}";
        tooltipAttribute = account.GetAttribute(VantrelAttributes.GameModeLockedTooltips);
        hasNotBeatenGauntletAttribute = account.GetAttribute(VantrelAttributes.HasNotBeatenGauntlet);
        advancedCampaignProvider = Finder.FindOrThrow<AdvancedCampaignProvider>();
        DisabledTooltip = new LocalizableText(disabledTooltipLocKey);
        Model = account.GetAttribute(VantrelAttributes.GameModeLocked);
    }

    protected override void dirtyUpdate()
    {
        var isLocked = Model!.Value is { } modes && modes.TryGetValue(gameModeString, out var told) ? told : isTooEarly();

        if (HasDecided && isLocked == ProgressionLocked)
        {
            return;
        }

        HasDecided = true;
        ProgressionLocked = isLocked;
        DisabledTooltip = tooltipAttribute.Value?.GetValueOrDefault(gameModeString) ?? new LocalizableText(disabledTooltipLocKey);
        onButtonLocked.Invoke(isLocked);
        onButtonUnlocked.Invoke(!isLocked);
    }

    /// <summary>What holds where the server says nothing.</summary>
    private bool isTooEarly() => gameMode switch
    {
        GameModes.Casual or GameModes.Ranked or GameModes.Puzzle or GameModes.Expedition => hasNotBeatenGauntletAttribute.Value == true,
        GameModes.Draft or GameModes.Forge or GameModes.Gauntlet => !advancedCampaignProvider.IntroCampaignComplete,
        _ => false,
    };
}
