/*
 * Turns a change of tutorial entries into events for OnboardingProvider. CreateUpdate wraps the
 * message in a command, which makes up to three events, for deleted, added and updated entries.
 * The provider listens for these and changes its dictionary by identifier.
 */
using vantrel.content;
using vantrel.content.messages;

namespace vantrel.tutorial.messages;

/// <summary>What is said to new players has changed while the player is signed in.</summary>
public sealed class OnboardingScriptsContentData : ContentData
{
    [JsonName("added")]
    public OnboardingEntry[]? AddedOnboardingScripts { get; init; }

    /// <summary>By their identifiers.</summary>
    [JsonName("deleted")]
    public string[]? DeletedOnboardingScripts { get; init; }

    [JsonName("updated")]
    public OnboardingEntry[]? UpdatedOnboardingScripts { get; init; }

    public override Command CreateUpdate() => new UpdateOnboardingScriptsCommand(this);
}

/// <summary>
/// A part that the message lacks becomes null instead of an event, while an empty array still makes
/// one. With only "deleted" filled, the base gets one DeleteOnboardingScripts and two nulls.
/// </summary>
public sealed class UpdateOnboardingScriptsCommand(OnboardingScriptsContentData message) : UpdateDefinitionsCommand<OnboardingProvider>(
    message.DeletedOnboardingScripts is { } deleted ? new DeleteOnboardingScripts { OnboardingEntries = deleted } : null,
    message.AddedOnboardingScripts is { } added ? new AddOnboardingScripts { OnboardingEntries = added } : null,
    message.UpdatedOnboardingScripts is { } updated ? new UpdateOnboardingScripts { OnboardingEntries = updated } : null);

/// <summary>
/// Holds identifiers, not entries as in the other two; removing an unknown one does nothing.
/// </summary>
public sealed class DeleteOnboardingScripts : VRKEvent
{
    public string[] OnboardingEntries { get; init; } = [];
}

public sealed class AddOnboardingScripts : VRKEvent
{
    public OnboardingEntry[] OnboardingEntries { get; init; } = [];
}

/// <summary>
/// The provider handles it just as AddOnboardingScripts, so updating an unknown identifier adds the
/// entry.
/// </summary>
public sealed class UpdateOnboardingScripts : VRKEvent
{
    public OnboardingEntry[] OnboardingEntries { get; init; } = [];
}
