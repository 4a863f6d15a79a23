using vantrel.server.matches.messages;

namespace vantrel.server.campaigns.guided;

// What clients do beside a match, and what they wait for. Each names its kind.

/// <summary>Has the client do one of these.</summary>
internal sealed record RunClientAction(object ClientAction) : GameMessage;

/// <param name="AdditionalParams">A place that is no card.</param>
/// <param name="Kwargs">The picture of who speaks.</param>
internal sealed record ShowArrow(Guid Handle, Guid[] EntityIDs, string AdditionalParams, string? Label, Dictionary<string, string> Kwargs)
{
    /// <summary>Others of its kind show only at times.</summary>
    public string Name { get; init; } = nameof(ShowArrow);

    public int WaitMilliseconds => 1000;
}

/// <summary>Points at the big button while somebody blocks.</summary>
internal sealed record ShowArrowWhileBlockerDeclared(Guid Handle)
{
    public string Name => nameof(ShowArrowWhileBlockerDeclared);
}

/// <summary>Points at the big button whenever nothing is left but to press it.</summary>
internal sealed record ShowArrowOnEndTurnAlways(Guid Handle)
{
    public string Name => nameof(ShowArrowOnEndTurnAlways);

    public int WaitMilliseconds => 1000;
}

internal sealed record HideArrow(Guid Handle)
{
    public string Name => nameof(HideArrow);
}

/// <summary>The match waits until it has been read.</summary>
/// <param name="AdditionalHighlights">A name for what is lit up meanwhile; null for nothing.</param>
internal sealed record ShowVantrelPopup(string Text, string? AdditionalHighlights, Dictionary<string, string> Kwargs)
{
    public string Name => nameof(ShowVantrelPopup);
}

/// <summary>The match waits until it has been read.</summary>
internal sealed record ZoomCard(Guid EntityID, string Label, string[] Highlights, Dictionary<string, string> Kwargs)
{
    public string Name => nameof(ZoomCard);
}

internal sealed record Voiceover(string VoFile)
{
    public string Name => nameof(Voiceover);
}

internal sealed record InstallEventResponse(ClientEventResponse EventResponse)
{
    public string Name => nameof(InstallEventResponse);
}

internal sealed record UninstallEventResponse(Guid Handle)
{
    public string Name => nameof(UninstallEventResponse);
}

/// <param name="Event">What the player does.</param>
/// <param name="Action">What happens then, one after the other.</param>
internal sealed record ClientEventResponse(Guid Handle, object Event, object[] Action);

internal sealed record FailFeedback(string Text)
{
    public string Name => nameof(FailFeedback);
}

/// <summary>The player can't do it.</summary>
internal sealed record NopBlock
{
    public string Name => nameof(NopBlock);
}

/// <summary>The player begins to do something with a card, or with any other one.</summary>
internal sealed record SelectionStepOne(Guid ArchetypeID, bool IsReverse)
{
    public string Name => nameof(SelectionStepOne);
}

/// <summary>The player aims a card at anything but these.</summary>
internal sealed record SelectionStepTwo(Guid ArchetypeID, Guid[] InvalidTargets, Guid[] InvalidEntityIDs)
{
    public string Name => nameof(SelectionStepTwo);
}

/// <summary>The player goes on, while the match is in all of these states.</summary>
internal sealed record ContinueClick(object[] StateChecks)
{
    public string Name => nameof(ContinueClick);
}

internal sealed record NotAttackedWith(Guid ArchID)
{
    public string Name => nameof(NotAttackedWith);
}

internal sealed record NotBlockedWith(Guid ArchID)
{
    public string Name => nameof(NotBlockedWith);
}
