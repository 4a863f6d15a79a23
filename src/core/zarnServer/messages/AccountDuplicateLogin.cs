namespace vrk.core.zarnServer.messages;

/// <summary>The player has signed in elsewhere, which ends this session.</summary>
public sealed class AccountDuplicateLogin : NetworkMessageEvent;
