using vrk.core.errors;
using vrk.core.serverData;

namespace vrk.core.localization.service;

/// <summary>
/// Brings the texts up to date with the server, once in each session. Only what has changed travels. A failure leaves the texts
/// as they were, and the game goes on with them.
/// </summary>
public sealed class LocalizationProvider : Component, IAsyncData
{
    private readonly ServerFeed feed;
    private readonly List<ILocalizationProcessor> processors = [];
    private IHandleErrorInfo errorHandler = new ErrorLogger();
    private ILocaleRepository? repository;
    private SessionProvider? session;

    public LocalizationProvider() => feed = new ServerFeed(ask) { HearsOfChanges = true };

    /// <summary>Whether the server has answered in this session.</summary>
    public bool Initialized => feed.Initialized;

    /// <summary>The server's version of all texts; null until it has told one.</summary>
    public string? Version { get; private set; }

    public void Request() => feed.Request();

    /// <summary>Forgets what the texts came from: the next request fetches all, for instance in another language.</summary>
    public void Clear()
    {
        if (repository is not null)
        {
            repository.Clear();
            feed.Clear();
        }
    }

    public void AddProcessor(ILocalizationProcessor processor) => processors.Add(processor);

    /// <summary>Gets the outcome of each reading and writing. Null brings back the one that writes failures to the log.</summary>
    public void SetErrorHandler(IHandleErrorInfo? handler) => errorHandler = handler ?? new ErrorLogger();

    /// <summary>Has texts from the server adjusted as those that this provider fetches. Whoever stores any by another way calls it.</summary>
    public void Process(IReadOnlyDictionary<string, LocalizationRelease> releases)
    {
        foreach (var processor in processors)
        {
            processor.Process(releases);
        }
    }

    protected override void OnStarted()
    {
        repository = Finder.FindOrThrow<ILocaleRepository>();
        session = Finder.FindOrThrow<SessionProvider>();
        session.AddListener<AllLocalizationReleases>(take);
        feed.Connect(session);
    }

    protected override void OnDestroyed()
    {
        if (session.Exists())
        {
            session.RemoveListener<AllLocalizationReleases>(take);
            feed.Disconnect();
        }
    }

    /// <summary>Texts that ship with the game are sources too, under the names of their files.</summary>
    private static bool isRelease(string source) => !source.EndsWith(".txt", StringComparison.Ordinal);

    private void ask()
    {
        var checksums = repository!.GetChecksums(out var error);
        errorHandler.Handle(error);
        session!.Write(new GetAllLocalizationReleases { Locale = TextLocalization.CurrentLocale.ToString(), KeyedChecksums = checksums });
    }

    private void take(AllLocalizationReleases message)
    {
        // The player may have chosen another language since these were asked for.
        if (message.Locale is { } locale && locale != TextLocalization.CurrentLocale.ToString())
        {
            return;
        }

        try
        {
            if (message.Releases is { Count: > 0 } releases)
            {
                Process(releases);
                repository!.Write(releases, out var error);
                errorHandler.Handle(error);
            }
            else if (!repository!.GetChecksums().Keys.Any(isRelease))
            {
                errorHandler.Handle(LocalizationErrorCodes.LOCALE_NOT_SUPPORTED_BY_SERVER);
            }
        }
        catch (Exception failure)
        {
            Log.Error($"Caught error trying to write LocalizationReleases to LocalizationDB. Releases({message.Releases?.Count ?? 0})");

            foreach (var (key, release) in message.Releases ?? [])
            {
                Log.Error($"  release: {key}, releaseObj: {release}");
            }

            Log.Exception(failure);
        }

        Version = message.Version;
        feed.Finish();
    }
}
