/*
 * Copies what a view needs from an entry at construction, so that a changed entry in
 * OnboardingProvider doesn't alter what is on screen; the speaker's picture is added by
 * GetDataForTutorial.
 */
namespace vantrel.tutorial;

/// <summary>An <see cref="OnboardingEntry"/> as it is shown.</summary>
public sealed class OnboardingComponent(OnboardingEntry entry) : DataComponent
{
    private const string USESMALLLAYOUT = "use_small_layout";

    public string OnboardingId { get; } = entry.OnboardingId;

    public LocalizableText? Text { get; } = entry.Text;

    public string? VO { get; } = entry.VO;

    public OnboardingProvider.SpeakerPosition SpeakerPosition { get; } = entry.SpeakerPosition;

    public OnboardingProvider.DismissMethod DismissMethod { get; } = entry.DismissMethod;

    /// <summary>
    /// Null tags become an empty list, so UseSmallLayout needs no check.
    /// </summary>
    public IReadOnlyList<string> Tags { get; } = [.. entry.Tags ?? []];

    public bool UseSmallLayout => Tags.Contains(USESMALLLAYOUT);
}
