using vantrel.server.campaigns;
using vantrel.server.campaigns.guided;
using vantrel.server.cards.live;
using vantrel.server.content;
using vantrel.server.conversations.liveContent;

namespace vantrel.server.texts;

/// <summary>Puts together what players read from the files, the cards, what is said in matches, and the figures of the game.</summary>
internal sealed class TextsReader : ContentReader<Texts>
{
    protected override Texts Read(ContentSource source)
    {
        var languages = source.Get<TextFiles>().All.ToDictionary(
            static language => language.Key, language => language.Value.ToDictionary(static topic => topic.Key, topic => read(source, topic.Value)));

        // What is said in matches stands with their scripts.
        languages.GetValueOrDefault(Texts.English)?.Add(Texts.Story, new(source.Get<GuidedMatches>().Texts));

        // Those who write matches can't ask for texts themselves: cards and campaigns are among the texts.
        foreach (var key in source.Get<OwnMatches>().All.OfType<Encounter>().SelectMany(static match => match.OwnTexts))
        {
            source.Check(new Line($"texts/{Texts.English}/campaigns.txt", 0, ""), () => source.Get<TextFiles>().Expect("campaigns", key));
        }

        return new Texts(languages, source.Get<Edition>().Definitions.Texts);
    }

    protected override IEnumerable<ContentData> NewsBetween(Texts old, Texts present, string language) =>
        Difference<string, KeyValuePair<string, string>>.Between(allOf(old, language), allOf(present, language), text => text.Key) is { } difference
            ? [new LocalizationContentData(new(difference.Added), difference.Deleted, new(difference.Updated))]
            : [];

    private static Dictionary<string, string> read(ContentSource source, Dictionary<string, Line> lines)
    {
        var texts = new Dictionary<string, string>();

        foreach (var (key, line) in lines)
        {
            source.Check(line, () => texts[key] = source.Get<Figures>().FillIn(line.Text));
        }

        return texts;
    }

    private static IEnumerable<KeyValuePair<string, string>> allOf(Texts texts, string language) =>
        texts.In(language).Values.SelectMany(topic => topic).DistinctBy(text => text.Key);
}
