using System.Text.Json.Serialization;
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.wire;

namespace vantrel.server.tips;

/// <summary>Something that somebody says on a screen, as clients know it.</summary>
/// <param name="Id">By which the screen asks for it.</param>
/// <param name="Text">What is said.</param>
/// <param name="Speaker">Their picture.</param>
/// <param name="SpeakerPosition">The number of a corner, from 1.</param>
/// <param name="DismissMethod">The number of what ends it.</param>
internal sealed record OnboardingEntry(
    string Id, LocalizableText Text, string Speaker, [property: JsonPropertyName("speaker_position")] int SpeakerPosition,
    [property: JsonPropertyName("dismiss_method")] int DismissMethod);

internal sealed record Lines(IReadOnlyList<OnboardingEntry> All);

/// <summary>Reads them, in lines like "ForgePick1 at top left until done".</summary>
internal sealed class LinesReader() : ContentReader<Lines>("story/lines.txt")
{
    private static readonly string[] corners = ["top left", "top right", "bottom left", "bottom right"];
    private static readonly string[] ends = ["pressed", "agreed", "heard", "done"];

    protected override Lines Read(ContentSource source)
    {
        var lines = new List<OnboardingEntry>();

        foreach (var line in source.Blocks.SelectMany(static block => block.Lines))
        {
            source.Check(line, () => lines.Add(line.Text.Split([" at ", " until "], StringSplitOptions.None) is [var name, var corner, var end]
                && corners.Contains(corner)
                && ends.Contains(end)
                ? new OnboardingEntry(
                    name, new LocalizableText($"onboarding.{name}"), Pictures.Of(source.Get<CardSet>().Guide), Array.IndexOf(corners, corner) + 1,
                    Array.IndexOf(ends, end))
                : throw new WordingException($"Such a line is written as \"name at {corners[0]} until {ends[0]}\".")));
        }

        return new Lines(lines);
    }
}
