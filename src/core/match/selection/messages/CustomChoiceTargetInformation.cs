/*
 * Holds a choice of buttons that is one step of a larger choice; it has no counter, as the answer
 * names the whole offer's.
 */
namespace vrk.core.match.selection.messages;

/// <summary>The player presses one of some buttons.</summary>
public class CustomChoiceTargetInformation : TargetInformation
{
    [JsonName("sortType")]
    public string? SortType { get; set; }

    [JsonName("choices")]
    public LocalizableTextVariables[] Choices { get; set; } = [];

    [JsonName("titles")]
    public LocalizableText[] Titles { get; set; } = [];
}
