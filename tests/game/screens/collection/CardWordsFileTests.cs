/*
 * Tests the file "cardWords", in which a CardIndex leaves the words of the cards for the next
 * start. The constructor waits for the index and its file, then renames Storm Heron to Quagga in
 * the localizer alone. From then on, finding "heron" means that the words came from the file, and
 * finding "quagga" that the cards were read. readAnew plays the next start by putting a new
 * CardIndex in place of the present one, and finds asks the search about the renamed card.
 */
using vantrel.cards.archetypes;
using vantrel.collection;
using vantrel.decks.edit;
using vrk.core.archetypes;

namespace vantrel.tests.collection;

/// <summary>
/// What the next start finds without reading the cards again. The name that a card gets here has no checksum, as when the server tells of it
/// during a session, so that only who reads the cards can know it.
/// </summary>
public sealed class CardWordsFileTests : IDisposable
{
    private readonly SignedInGame game = new(scene: "Collection");
    private readonly CardIndex present;
    private readonly ArchetypeComponent card;
    private readonly string file;

    public CardWordsFileTests()
    {
        file = Path.Combine(game.Host.DataFolder, "cardWords");
        present = game.Find<CardIndex>();
        // Being ready isn't enough: the tests read or change the file, so it has to have been
        // written as well.
        game.WaitForThreads(() => present.IsReady && File.Exists(file));
        card = present.Cards.First(static card => card.GetAttribute(VantrelAttributes.Name).Value?.DisplayText == "Storm Heron");
        // The localizer is given the key in lower case, so the ID of the name is converted first.
        L.Localizer.SetPairs([KeyValuePair.Create(card.GetAttribute(VantrelAttributes.Name).Value!.ID.ToLowerInvariant(), "Quagga")]);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void NextStart_HasTheSameCardsAndWords()
    {
        // The expected cards are taken from the old index before readAnew destroys it, as
        // arguments are evaluated from left to right.
        Assert.Equal(present.Cards, readAnew().Cards);
        Assert.True(finds("heron"));
        Assert.False(finds("quagga"));
    }

    /// <summary>Whoever has read all cards hears of the change, and doesn't take the old words for the new ones.</summary>
    [Fact]
    public void ChangeDuringASession_IsFoundAtOnce()
    {
        game.RunFrames(2);
        game.WaitForThreads(() => present.IsReady);
        Assert.True(finds("quagga"));
        Assert.False(finds("heron"));
    }

    [Theory]
    [InlineData("cut off")]
    [InlineData("damaged")]
    [InlineData("empty")]
    [InlineData("other texts")]
    [InlineData("other language")]
    public void WordsThatDontCount_AreReadAnew(string what)
    {
        var content = File.ReadAllBytes(file);

        switch (what)
        {
            case "cut off":
                // Drops the last 100 bytes.
                File.WriteAllBytes(file, content[..^100]);
                break;
            case "damaged":
                // Changes a single byte and leaves the length as it was, so that only the content
                // can give the damage away.
                content[^100]++;
                File.WriteAllBytes(file, content);
                break;
            case "empty":
                File.WriteAllBytes(file, []);
                break;
            case "other texts":
                // The file itself stays intact here. The checksum of the texts is what no longer
                // fits it.
                L.Localizer.SetChecksums([KeyValuePair.Create("cards", "another")]);
                break;
            default:
                TextLocalization.CurrentLocale = TextLocalization.Locale.fr_FR;
                break;
        }

        readAnew();
        Assert.True(finds("quagga"));
    }

    [Fact]
    public void NothingIsSaidToBeMissing_WhileCardsAreRead()
    {
        var services = present.Object;
        Destruction.Destroy(present);
        var index = services.AddComponent<CardIndex>();
        game.Engine.Scenes.Load("Collection");

        // Runs frame by frame instead of waiting in one go, since the texts have to be checked in
        // every frame in which the index is still reading.
        for (game.RunFrame(); !index.IsReady; game.RunFrame())
        {
            Assert.DoesNotContain(game.Texts(), static text => text is "Nothing found" or "Nothing here yet");
        }

        game.RunFrames(3);
        Assert.NotEmpty(game.Find<CollectionViewProvider>().Shown);
    }

    private CardIndex readAnew()
    {
        var services = present.Object;
        Destruction.Destroy(present);
        var index = services.AddComponent<CardIndex>();
        game.WaitForThreads(() =>
        {
            // Each time the condition is checked, the reading is driven on by hand before asking
            // whether it is done.
            index.Read(seconds: 1);
            return index.IsReady;
        });
        return index;
    }

    /// <summary>
    /// Splits the word as a search and tries it on the one renamed card, so the result doesn't
    /// depend on what other cards say.
    /// </summary>
    private bool finds(string word) =>
        new VantrelArchetypeSearch().Matches(ArchetypeSearchData.SplitSearch(word), card, AccountCollectionViewModel.Name, isLinkedCard: false);
}
