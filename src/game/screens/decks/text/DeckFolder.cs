using System.Security.Cryptography;
using System.Text;
using vantrel.cards.archetypes;
using vantrel.decks.edit;
using vantrel.decks.model;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.decks.text;

/// <summary>Decks that the player keeps in files. The list follows the files.</summary>
public sealed class DeckFolder : VersionedModel, IDisposable
{
    /// <summary>What the player saves of such a deck is theirs to delete.</summary>
    private readonly ReadOnlyAttributes permissions = new([VantrelAttributes.CannotDeleteDeck.Factory(true)]);

    private readonly string folder;
    private readonly FileSystemWatcher watcher;
    private readonly List<DeckComponent> decks = [];

    /// <summary>The decks by their files, as those were when they were read.</summary>
    private readonly Dictionary<string, (DateTime Written, long Length, DeckComponent Deck)> known = [];

    private ulong readVersion;

    public DeckFolder(string folder)
    {
        this.folder = folder;
        watcher = new FileSystemWatcher(folder) { IncludeSubdirectories = true };
        watcher.Changed += note;
        watcher.Created += note;
        watcher.Deleted += note;
        watcher.Renamed += note;
        watcher.EnableRaisingEvents = true;
    }

    public IReadOnlyList<DeckComponent> Decks
    {
        get
        {
            if (readVersion != Version)
            {
                readVersion = Version;
                read();
            }

            return decks;
        }
    }

    public void Dispose() => watcher.Dispose();

    /// <summary>Comes on another thread.</summary>
    private void note(object sender, FileSystemEventArgs change) => markDirty();

    private void read()
    {
        decks.Clear();

        foreach (var file in DeckFile.GetDeckList(folder))
        {
            try
            {
                decks.Add(find(file));
            }
            catch (Exception fault) when (fault is FormatException or IOException or UnauthorizedAccessException)
            {
                Log.Warning(fault.Message);
            }
        }
    }

    /// <summary>A deck stays the same object, and so chosen, as long as nobody changes its file.</summary>
    private DeckComponent find(string file)
    {
        var (written, length) = (File.GetLastWriteTimeUtc(file), new FileInfo(file).Length);

        if (!known.TryGetValue(file, out var found) || (found.Written, found.Length) != (written, length))
        {
            known[file] = found = (written, length, make(file));
        }

        return found.Deck;
    }

    /// <summary>The identifier follows from the file's name, so that what is remembered of the deck still holds at the next start.</summary>
    private DeckComponent make(string file)
    {
        var id = SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetRelativePath(folder, file)));
        var deck = VantrelDecks.Create(new SerializableDeck
        {
            DeckID = new DeckID(new Guid(id.AsSpan(0, 16))),
            Name = DeckName.Fit(Path.GetFileNameWithoutExtension(file)),
            Piles = { [DeckConstants.GENERAL_PILE] = DeckFile.Load(file) },
        }, permissions);
        VantrelDecks.NoteIfNew(deck);
        return deck;
    }
}
