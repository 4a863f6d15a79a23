using System.Collections;
using System.Diagnostics.CodeAnalysis;
using vrk.core.archetypes.messages;
using vrk.core.attributes;
using vrk.core.errors;
using vrk.core.serverData;

namespace vrk.core.archetypes;

/// <summary>The common part of all sources: when they load, and that they follow changes of the content.</summary>
public abstract class ArchetypeSource : VersionedModel, IArchetypeSource
{
    protected readonly SessionProvider sessionProvider;
    protected readonly IArchetypeFactory factory;
    protected readonly IHandleErrorInfo errorHandler;
    private readonly ServerFeed feed;
    private Command? loadCommand;
    private bool isLoaded;
    private int endedSessions;

    /// <param name="sessionProvider">The way to the server.</param>
    /// <param name="factory">Builds the archetypes.</param>
    /// <param name="errorHandler">Hears of loads that failed. The log if there is none.</param>
    protected ArchetypeSource(SessionProvider sessionProvider, IArchetypeFactory factory, IHandleErrorInfo? errorHandler)
    {
        this.sessionProvider = sessionProvider;
        this.factory = factory;
        this.errorHandler = errorHandler ?? new ErrorLogger();
        feed = new ServerFeed(ask, end) { HearsOfChanges = true };
        feed.Connect(sessionProvider);
        sessionProvider.AddListener<AddArchetypes>(added);
        sessionProvider.AddListener<DeleteArchetypes>(deleted);
        sessionProvider.AddListener<UpdateArchetypes>(updated);
    }

    public bool Initialized => feed.Initialized;

    public string? Checksum { get; private set; }

    public abstract IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> All { get; }

    public void Request() => feed.Request();

    public ArchetypeComponent Create(ArchetypeID archetypeID, MutableAttributes attributes) => factory.Create(archetypeID, attributes);

    public abstract bool IsValidArchetypeID(ArchetypeID archetypeID);

    public abstract bool TryGetArchetype(ArchetypeID archetypeID, [NotNullWhen(true)] out ArchetypeComponent? archetype);

    public abstract IEnumerable<ArchetypeID> AllKeysExcept(ICollection<ArchetypeID> archetypeIDs);

    public abstract IEnumerable<ArchetypeComponent> ArchetypesForIDs(ICollection<ArchetypeID> archetypeIDs);

    public abstract IEnumerable<ArchetypeComponent> GetArchetypesWithAttributes(AttributeDefinition attribute);

    public abstract IEnumerable<ArchetypeComponent> GetArchetypesWithMatchingAttribute<T>(AttributeDefinition<T> attribute, params T[] values);

    public abstract IEnumerable<ArchetypeComponent> GetArchetypesWithoutMatchingAttribute<T>(AttributeDefinition<T> attribute, params T[] values);

    /// <summary>Loads the archetypes, and ends with <see cref="finish"/> if that succeeds.</summary>
    protected abstract IEnumerator load();

    /// <summary>Adds a new archetype or takes over what the server changed.</summary>
    protected abstract void put(Archetype archetype);

    protected abstract void remove(ArchetypeID[] archetypeIDs);

    /// <summary>The session has ended: what is in memory counts no more.</summary>
    protected virtual void forget()
    {
    }

    /// <summary>Everything is there now.</summary>
    /// <param name="checksum">What it can be known by again, if there is something.</param>
    protected void finish(string? checksum = null) => (isLoaded, Checksum) = (true, checksum);

    protected void reportFailure() =>
        errorHandler.Handle(new ErrorInfo { Code = -1, Exception = new InvalidOperationException("load from server failed!") });

    private void ask()
    {
        // A load that outlives its session loads for the next one when it ends.
        if (loadCommand is null or { Completed: true })
        {
            loadCommand = loadForSession().AsCommand();
            CommandUtil.Execute(loadCommand);
        }
    }

    private IEnumerator loadForSession()
    {
        int session;

        do
        {
            session = endedSessions;
            isLoaded = false;
            var attempt = load().WithExceptionHandling();

            foreach (var step in attempt)
            {
                yield return step;
            }

            if (attempt.Status.Exception is { } failure)
            {
                Log.Exception(failure);
            }

            if (session != endedSessions)
            {
                forget();
            }
        }
        while (session != endedSessions && sessionProvider.Initialized);

        if (session != endedSessions)
        {
            yield break;
        }

        if (isLoaded)
        {
            feed.Finish();
        }
        else
        {
            feed.Fail();
        }
    }

    private void end()
    {
        endedSessions++;
        forget();
    }

    private void added(AddArchetypes message) => putAll(message.Archetypes);

    private void updated(UpdateArchetypes message) => putAll(message.Archetypes);

    private void putAll(Archetype[] archetypes)
    {
        foreach (var archetype in archetypes)
        {
            put(archetype);
        }

        Checksum = null;
        markDirty();
    }

    private void deleted(DeleteArchetypes message)
    {
        remove(message.Archetypes);
        Checksum = null;
        markDirty();
    }
}
