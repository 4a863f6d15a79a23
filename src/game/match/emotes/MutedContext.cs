using vantrel.preferences;
using vrk.core.settings.serverSettings;

namespace vantrel.match.emotes;

/// <summary>What the player doesn't want to hear or see of the opponent.</summary>
public sealed class MutedContext : DataComponent
{
    /// <summary>Whether the opponent isn't heard for the rest of the match.</summary>
    public bool IsMuted { get; set; }

    /// <summary>Whether totems keep still in all matches, whoever pokes them. Nobody knows once the session is lost, though the board is still there.</summary>
    public bool TickleMuted =>
        Finder.TryFind(out ServerSettingStorage? storage) && storage.GetAccountID() is not null && Prefs.Instance.MuteTickle;
}
