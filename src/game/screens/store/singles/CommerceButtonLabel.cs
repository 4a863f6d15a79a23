namespace vantrel.store.singles;

/// <summary>Marks the words on a button that trades cards.</summary>
public sealed class CommerceButtonLabel : Component;
