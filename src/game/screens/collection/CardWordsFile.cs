using System.Security.Cryptography;
using System.Text;
using vantrel.cards;
using vantrel.cards.data;
using vrk.core.abilities;
using vrk.core.archetypes;
using vrk.core.fileio;
using vrk.core.serverData;
using vrk.engine.storage;

namespace vantrel.collection;

/// <summary>
/// Keeps the cards' words on this device, in the order in which players see the cards. It only gives them back as long as everything is the
/// same that they follow from. The file begins with a seal over both, so that one that is damaged, cut off or of others counts as none.
/// </summary>
internal sealed class CardWordsFile
{
    /// <summary>Their code says which words there are.</summary>
    private static readonly Type[] writers = [typeof(CardWordsFile), typeof(CardTextLookup), typeof(Archetypes)];

    private readonly string path = Paths.AppDataPath("cardWords");

    /// <summary>What the words follow from now; null if that can't be known again.</summary>
    private string? origin;

    /// <summary>An origin from whose words those of now differ all the same.</summary>
    private string? outdated;

    /// <summary>Looks what the words follow from. Call it whenever that may have changed.</summary>
    /// <param name="wereRead">Whether all words were read since it was last called.</param>
    public void Renew(bool wereRead)
    {
        var found = findOrigin();

        // Changes that the server tells of during a session have no checksum before the next one.
        outdated = wereRead && found == origin ? found : outdated;
        origin = found;
    }

    /// <summary>Reads the cards with their words on another thread. Gives null if there are none that count.</summary>
    public Task<(ArchetypeID Card, CardWords Words)[]?> Read() =>
        origin is { } now && now != outdated && File.Exists(path) ? Task.Run(() => read(now)) : Task.FromResult<(ArchetypeID, CardWords)[]?>(null);

    /// <summary>Writes them on another thread.</summary>
    /// <param name="cards">All, in their order. Nobody changes them any more.</param>
    /// <param name="words">Those of each.</param>
    public void Write(ArchetypeComponent[] cards, CardWords?[] words)
    {
        if (origin is { } now && now != outdated)
        {
            Background.Run(() => write(now, cards, words));
        }
    }

    private static string? findOrigin()
    {
        if (Archetypes.Find().Checksum is not { } archetypes || L.Localizer is not { Disabled: false } localizer
            || localizer.GetChecksums() is not { Count: > 0 } texts
            || !Finder.TryFind(out CachedDataProvider? data) || data.GetChecksums(GetAllAbilitiesList.Kind) is not { } abilities)
        {
            return null;
        }

        var terms = Finder.FindOrThrow<VantrelGameTermsProvider>();
        return string.Join('\n', [
            archetypes, TextLocalization.CurrentLocale.ToString(), .. lines(texts), .. lines(abilities), .. terms.Keywords, "", .. terms.BattleSkills,
            .. writers.Select(static writer => writer.Module.ModuleVersionId.ToString()),
        ]);

        static IEnumerable<string> lines(Dictionary<string, string> checksums) =>
            checksums.Select(static source => $"{source.Key} {source.Value}").Order(StringComparer.Ordinal);
    }

    private static byte[] seal(string origin, ReadOnlySpan<byte> content)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(origin));
        hash.AppendData(content);
        return hash.GetHashAndReset();
    }

    private (ArchetypeID Card, CardWords Words)[]? read(string origin)
    {
        try
        {
            var file = File.ReadAllBytes(path);
            const int start = SHA256.HashSizeInBytes;

            if (file.Length < start || !seal(origin, file.AsSpan(start)).AsSpan().SequenceEqual(file.AsSpan(0, start)))
            {
                return null;
            }

            using var content = new BinaryReader(new MemoryStream(file, start, file.Length - start));
            var cards = new (ArchetypeID Card, CardWords Words)[content.ReadInt32()];

            for (var i = 0; i < cards.Length; i++)
            {
                cards[i] = (new ArchetypeID(content.ReadString()), content.ReadBoolean() ? CardWords.Read(content) : cards[i - 1].Words);
            }

            return cards;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // They are read from the cards again.
            return null;
        }
    }

    private void write(string origin, ArchetypeComponent[] cards, CardWords?[] words)
    {
        using var stream = new MemoryStream();
        using var content = new BinaryWriter(stream);
        content.Write(cards.Length);

        for (var i = 0; i < cards.Length; i++)
        {
            // Prints of one card share its words.
            var hasOwn = i == 0 || words[i] != words[i - 1];
            content.Write(cards[i].ArchetypeID.ToString());
            content.Write(hasOwn);

            if (hasOwn)
            {
                words[i]!.Write(content);
            }
        }

        var written = stream.GetBuffer().AsMemory(0, (int)stream.Length);

        try
        {
            AtomicFile.Write(
                path,
                file =>
                {
                    file.Write(seal(origin, written.Span));
                    file.Write(written.Span);
                },
                lasting: false);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // A full or locked disk only costs the time to read them again.
        }
    }
}
