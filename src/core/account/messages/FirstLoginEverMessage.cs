namespace vrk.core.account.messages;

/// <summary>Nobody has signed in to this account before.</summary>
public sealed class FirstLoginEverMessage : NetworkMessageEvent;
