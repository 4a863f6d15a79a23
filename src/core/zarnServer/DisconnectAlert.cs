using vrk.core.ui.prompts;

namespace vrk.core.zarnServer;

/// <summary>Tells the player that the session has ended, and why.</summary>
public sealed class DisconnectAlert(ZarnSession.DisconnectReasons reason, LocalizedString confirm)
    : Alert(new LocalizedString($"vrk.core.zarnServer.disconnectAlert.{reason}"), confirm)
{
    public DisconnectAlert(ZarnSession.DisconnectReasons reason)
        : this(reason, new LocalizedString("common.dialog.ok"))
    {
    }
}
