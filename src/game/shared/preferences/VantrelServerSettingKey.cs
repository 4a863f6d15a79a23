/*
 * Names the settings that Prefs creates definitions for and looks up by key; a plain int from a
 * query is cast to this enum there. A member here is not enough for such a query: EmoteIndex_Hmm
 * has no case in Prefs and ends in an ArgumentException.
 */
namespace vantrel.preferences;

/// <summary>The settings that the game server keeps for an account. The numbers are stored there and must never change.</summary>
public enum VantrelServerSettingKey
{
    SmartAutoPass = 2,
    ChosenPVPQueue = 3,
    SelectedCampaignNode = 4,
    ShouldTargetingArrowSnap = 5,
    MuteTickle = 6,
    EmoteIndex_WellPlayed = 7,
    EmoteIndex_Greet = 8,
    EmoteIndex_Thanks = 9,
    EmoteIndex_Taunt = 10,
    EmoteIndex_Oops = 11,
    EmoteIndex_Curse = 12,
    EmoteIndex_Hmm = 13,
    /// <summary>
    /// Prefs finds the hotkeys in a table of their own, not by a case for each.
    /// </summary>
    Hotkey_AttackWithAll = 30,
    Hotkey_NextAction = 31,
    Hotkey_Replay = 32,
    IsObservable = 35,
    HasSeenFoundersPackStore = 38,
    HasSeenPuzzlesCallToAction = 40,
    AllowAppRatingPrompt_iOS = 41,
    AllowAppRatingPrompt_Android = 42,
    HasOptedInToXboxLiveCrossplayer = 43,
    HasSeenXboxLiveCrossNetworkWarning = 44,
    UseDelayedPlayConfirmationForGamepad = 45,
    AllowControllerVibration = 46,
    HasConfirmedMultiMulligan = 47,
    HasConfirmedXboxLiveCrossPlayOptOut = 48,
    IsLandingInVersusState = 49,
}
