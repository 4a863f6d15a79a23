/*
 * Drives a LocalizationProvider over a fake session: the tests pass it server answers as JSON and
 * look at what it asked for, stored and reported. The constructor leaves each test with one
 * request sent and unanswered. Failed errors are gathered through IHandleErrorInfo, and asked()
 * takes the request out of the session so that the next one can be counted alone.
 */
using vrk.core.errors;
using vrk.core.localization.service;
using vrk.testing;

namespace vrk.core.tests.localization.service;

public sealed class LocalizationProviderTests : IHandleErrorInfo, IDisposable
{
    /// <summary>
    /// The key has capitals and the value a &lt;br&gt;, so a correct lookup shows that both were
    /// normalised on the way in.
    /// </summary>
    private const string english = """
        {"name": "AllLocalizationReleases", "value": {"Locale": "en_US", "Version": "7", "Releases":
            {"menu": {"Md5": "abc", "LocalizationList": [{"Key": "Menu.Quit", "Value": "Leave<br>now"}]}}}}
        """;

    /// <summary>
    /// An answer without releases means that nothing changed if server texts are held, and that the
    /// language has none if they are not.
    /// </summary>
    private const string nothing = """{"name": "AllLocalizationReleases", "value": {"Releases": {}, "Version": "8"}}""";

    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly LocalizationProvider provider;
    private readonly List<ErrorInfo> errors = [];

    public LocalizationProviderTests()
    {
        session = game.AddService<FakeSession>();
        game.AddService<MemoryStore>();
        provider = game.AddService<LocalizationProvider>();
        provider.SetErrorHandler(this);
        // This checksum must be in place before the request, which reports what the client already
        // has.
        L.Localizer.SetChecksums([KeyValuePair.Create("Localization/Strings-en_US-before_session.txt", "en_US9674")]);
        // The request is made before there is a connection and has to wait for it.
        provider.Request();
        session.Connect();
        game.RunFrame();
    }

    public void Dispose() => game.Dispose();

    void IHandleErrorInfo.Handle(ErrorInfo error)
    {
        if (error.Failed)
        {
            errors.Add(error);
        }
    }

    [Fact]
    public void OnlyWhatChanged_IsAskedForAgain()
    {
        Assert.Equal(["Localization/Strings-en_US-before_session.txt"], asked().Keys);
        session.Receive(english);
        Assert.Equal((true, "7", "Leave\nnow"), (provider.Initialized, provider.Version, L.LT("menu.quit")));

        session.Disconnect();
        Assert.False(provider.Initialized);
        session.Connect();
        provider.Request();
        // Two requests in a row must lead to one message, since asked() accepts just a single one.
        provider.Request();
        Assert.Equal("abc", asked()["menu"]);

        session.Receive(nothing);
        // The empty answer moves the version to 8 but leaves the earlier texts alone.
        Assert.Equal((true, "8", "Leave\nnow"), (provider.Initialized, provider.Version, L.LT("menu.quit")));
        Assert.Empty(errors);

        // Clearing drops the checksums as well, so the next request claims to have nothing and
        // everything is sent anew.
        provider.Clear();
        provider.Request();
        Assert.Empty(asked());
    }

    [Fact]
    public void TextsOfAnotherLanguage_AreNotTaken()
    {
        session.Receive(english.Replace("en_US", "fr_FR", StringComparison.Ordinal));

        Assert.Equal((false, "menu.quit"), (provider.Initialized, L.LT("menu.quit")));
        // The answer in the wrong language did not use up the request, so the right one is still
        // accepted.
        session.Receive(english);
        Assert.True(provider.Initialized);
    }

    [Fact]
    public void LanguageWithoutTexts_IsReported_ThoughSomeShipWithTheGame()
    {
        // The checksum of the shipped file does not count as a server text, so the error is
        // raised, yet the provider still finishes.
        session.Receive(nothing);
        Assert.Equal([LocalizationErrorCodes.LOCALE_NOT_SUPPORTED_BY_SERVER], errors);
        Assert.True(provider.Initialized);
    }

    [Fact]
    public void FailingProcessor_DoesNotKeepThePlayerOut()
    {
        game.ExpectsErrors = true;
        provider.AddProcessor(new StringReplacer("Leave", "Quit"));
        provider.AddProcessor(new Failing());
        session.Receive(english);
        Assert.True(provider.Initialized);
        // The replacer alone would have given Quit. The bare key shows that one failing processor
        // keeps the whole answer from being written.
        Assert.Equal("menu.quit", L.LT("menu.quit"));
        Assert.Contains("Error: Caught error trying to write LocalizationReleases to LocalizationDB. Releases(1)", game.Log);
    }

    private Dictionary<string, string> asked()
    {
        // Fails unless exactly one message was written since the last call.
        var message = Assert.IsType<GetAllLocalizationReleases>(Assert.Single(session.Written));
        session.Written.Clear();
        Assert.Equal("en_US", message.Locale);
        return message.KeyedChecksums;
    }

    private sealed class Failing : ILocalizationProcessor
    {
        public void Process(IReadOnlyDictionary<string, LocalizationRelease> releases) => throw new InvalidOperationException("It fails.");
    }
}
