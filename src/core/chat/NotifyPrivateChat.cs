using vrk.core.notifications;

namespace vrk.core.chat;

/// <summary>Somebody has said something to the player, or what they have said themselves hasn't arrived.</summary>
public sealed class NotifyPrivateChat : NetworkNotificationMessage
{
    /// <summary>Who has said it.</summary>
    [JsonName("userInfo")]
    public ChatUserInfo UserInfo { get; set; } = new();

    [JsonName("toUserInfo")]
    public ChatUserInfo ToUserInfo { get; set; } = new();

    [JsonName("message")]
    public string Message { get; set; } = "";

    /// <inheritdoc cref="PrivateChat.Purpose"/>
    [JsonName("purpose")]
    public string? Purpose { get; set; }

    /// <summary>When the server heard it.</summary>
    [JsonName("saidAt")]
    public ZarnTime? SaidAt { get; set; }

    /// <summary>Whether it has arrived.</summary>
    [JsonName("targetWasOnline")]
    public bool TargetWasOnline { get; set; }
}
