/*
 * Gathers a prompt's message, further component and title into one composition, leaving out
 * whichever is null.
 */
using vantrel.data;

namespace vantrel.prompts;

internal static class PromptTexts
{
    /// <summary>What most templates show, in the language that the player has now.</summary>
    public static DataComposition Compose(LocalizedString? message, LocalizedString? title, DataComponent? more = null)
    {
        var data = new DataComposition(4);

        if (message is not null)
        {
            data.Add(new BasicDescription(message.DisplayText));
        }

        if (more is not null)
        {
            data.Add(more);
        }

        if (title is not null)
        {
            data.Add(new BasicName(title.DisplayText));
        }

        // Not null even if nothing was given; InfoPrompt still adds its UrlData to it afterwards.
        return data;
    }
}
