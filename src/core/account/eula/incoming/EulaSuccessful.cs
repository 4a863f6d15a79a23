using vrk.core.data.JSON;

namespace vrk.core.account.eula.incoming;

/// <summary>The player has accepted the present licence agreement already.</summary>
public sealed class EulaSuccessful : NetworkMessageEvent
{
    [JsonName("version")]
    public int Version { get; set; } = 1;
}
