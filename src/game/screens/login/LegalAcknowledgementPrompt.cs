/*
 * A two-button prompt whose data also holds an image.
 */
using vantrel.data;
using vantrel.prompts;

namespace vantrel.login;

/// <summary>Has the player accept something long, below a picture.</summary>
public sealed class LegalAcknowledgementPrompt : BinaryPrompt
{
    /// <summary>
    /// The base takes the negative text before the positive one, the reverse of the order here;
    /// swapped texts would still compile.
    /// </summary>
    public LegalAcknowledgementPrompt(
        LocalizedString title, LocalizedString message, LocalizedString positiveText, LocalizedString negativeText, string imageName)
        : base(message, negativeText, positiveText, title) =>
        PromptData.Add(new BasicImage(imageName));

    public override IEnumerable<string> PrefabLookupTags => [];
}
