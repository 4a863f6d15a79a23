using vantrel.server.campaigns;
using vantrel.server.campaigns.guided;
using vantrel.server.cards.live;
using vantrel.server.content;
using vantrel.server.conversations.liveContent;

namespace vantrel.server.texts;

/// <summary>Reads a folder for each language with a file for each topic, in lines like "key = text".</summary>
internal sealed class TextsReader() : ContentReader<Texts>("texts/")
{
    protected override Texts Read(ContentSource source)
    {
        var languages = new Dictionary<string, Dictionary<string, Dictionary<string, string>>>();

        foreach (var file in source.Files)
        {
            var texts = new Dictionary<string, string>();

            foreach (var line in source.BlocksOf(file).SelectMany(block => block.Lines))
            {
                source.Check(line, () =>
                {
                    if (line.Text.Split('=', 2, StringSplitOptions.TrimEntries) is not [var key, var text])
                    {
                        throw new WordingException("A text is written as \"key = text\".");
                    }

                    if (!texts.TryAdd(key, text))
                    {
                        throw new WordingException($"\"{key}\" stands here twice.");
                    }
                });
            }

            if (file.Split('/') is [_, var language, var topic])
            {
                languages.TryAdd(language, []);
                languages[language].Add(System.IO.Path.GetFileNameWithoutExtension(topic), texts);
            }
        }

        // What is said in matches stands with their scripts.
        languages.GetValueOrDefault(Texts.English)?.Add(Texts.Story, new(source.Get<GuidedMatches>().Texts));
        var all = new Texts(languages, source.Get<Edition>().Definitions.Texts);

        // Those who write matches can't ask for texts themselves: cards and campaigns are among the texts.
        foreach (var key in source.Get<OwnMatches>().All.OfType<Encounter>().SelectMany(static match => match.OwnTexts))
        {
            source.Check(new Line($"texts/{Texts.English}/campaigns.txt", 0, ""), () => all.Expect("campaigns", key));
        }

        return all;
    }

    protected override IEnumerable<ContentData> NewsBetween(Texts old, Texts present, string language) =>
        Difference<string, KeyValuePair<string, string>>.Between(allOf(old, language), allOf(present, language), text => text.Key) is { } difference
            ? [new LocalizationContentData(new(difference.Added), difference.Deleted, new(difference.Updated))]
            : [];

    private static IEnumerable<KeyValuePair<string, string>> allOf(Texts texts, string language) =>
        texts.In(language).Values.SelectMany(topic => topic).DistinctBy(text => text.Key);
}
