namespace vantrel.tutorial;

/// <summary>Something that somebody says to players who see a screen for the first time.</summary>
public sealed class OnboardingEntry
{
    /// <summary>By which screens ask for it.</summary>
    [JsonName("id")]
    public string OnboardingId { get; set; } = "";

    [JsonName("text")]
    public LocalizableText? Text { get; set; }

    /// <summary>What is heard; empty for nothing.</summary>
    [JsonName("vo")]
    public string? VO { get; set; }

    /// <summary>The picture of who speaks; empty for nobody.</summary>
    [JsonName("speaker")]
    public string? Speaker { get; set; }

    [JsonName("speaker_position")]
    public OnboardingProvider.SpeakerPosition SpeakerPosition { get; set; }

    [JsonName("dismiss_method")]
    public OnboardingProvider.DismissMethod DismissMethod { get; set; }

    /// <summary>How it is laid out.</summary>
    [JsonName("tags")]
    public string[]? Tags { get; set; }
}
