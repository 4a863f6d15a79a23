using vantrel.server.content;

namespace vantrel.server.texts;

/// <summary>The texts as they stand in their files.</summary>
/// <param name="All">Where each stands and what it says, by language, topic and key.</param>
internal sealed record TextFiles(IReadOnlyDictionary<string, Dictionary<string, Dictionary<string, Line>>> All)
{
    /// <summary>For content that has players read a text of a topic.</summary>
    /// <exception cref="WordingException">They would read the key.</exception>
    public void Expect(string topic, string key)
    {
        if (All.GetValueOrDefault(Texts.English)?.GetValueOrDefault(topic)?.ContainsKey(key) != true)
        {
            throw new WordingException($"Players read the text \"{key}\", which texts/{Texts.English}/{topic}.txt doesn't have.");
        }
    }
}

/// <summary>Reads a folder for each language with a file for each topic, in lines like "key = text".</summary>
internal sealed class TextFilesReader() : ContentReader<TextFiles>("texts/")
{
    protected override TextFiles Read(ContentSource source)
    {
        var languages = new Dictionary<string, Dictionary<string, Dictionary<string, Line>>>();

        foreach (var file in source.Files)
        {
            var texts = new Dictionary<string, Line>();

            foreach (var line in source.BlocksOf(file).SelectMany(static block => block.Lines))
            {
                source.Check(line, () =>
                {
                    if (line.Text.Split('=', 2, StringSplitOptions.TrimEntries) is not [var key, var text])
                    {
                        throw new WordingException("A text is written as \"key = text\".");
                    }

                    if (!texts.TryAdd(key, line with { Text = text }))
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

        return new TextFiles(languages);
    }
}
