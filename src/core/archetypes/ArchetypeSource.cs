using System.Collections;
using System.Diagnostics.CodeAnalysis;
using vrk.core.archetypes.messages;
using vrk.core.attributes;
using vrk.core.commands;
using vrk.core.errors;
using vrk.core.zarnServer;

namespace vrk.core.archetypes;

/// <summary>
/// The common part of all sources: they load once somebody has asked for the archetypes and there is a session, forget that
/// they are loaded when the session ends, and follow changes of the content.
/// </summary>
public abstract class ArchetypeSource : VersionedModel, IArchetypeSource
{
    protected readonly SessionProvider sessionProvider;
    protected readonly IArchetypeFactory factory;
    protected readonly IHandleErrorInfo errorHandler;
    private readonly bool staysRequested;
    private Command? loadCommand;
    private bool requested;
    private int endedSessions;

    /// <param name="sessionProvider">The way to the server.</param>
    /// <param name="factory">Builds the archetypes.</param>
    /// <param name="errorHandler">Hears of loads that failed. The log if there is none.</param>
    /// <param name="staysRequested">Whether the next session loads the archetypes without being asked again.</param>
    protected ArchetypeSource(
        SessionProvider sessionProvider, IArchetypeFactory factory, IHandleErrorInfo? errorHandler, bool staysRequested)
    {
        this.sessionProvider = sessionProvider;
        this.factory = factory;
        this.errorHandler = errorHandler ?? new ErrorLogger();
        this.staysRequested = staysRequested;
        sessionProvider.AddListener<SessionProvider.Connected>(loadIfNeeded);
        sessionProvider.AddListener<SessionProvider.Disconnected>(disconnected);
        sessionProvider.AddListener<AddArchetypes>(added);
        sessionProvider.AddListener<DeleteArchetypes>(deleted);
        sessionProvider.AddListener<UpdateArchetypes>(updated);
    }

    public bool Initialized { get; private set; }

    public abstract IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> All { get; }

    private bool loading => loadCommand is { Completed: false };

    public void Request()
    {
        requested = true;
        loadIfNeeded();
    }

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
    protected void finish() => Initialized = true;

    protected void reportFailure() =>
        errorHandler.Handle(new ErrorInfo { Code = -1, Exception = new InvalidOperationException("load from server failed!") });

    private void loadIfNeeded()
    {
        if (requested && !loading && !Initialized && sessionProvider.Initialized)
        {
            loadCommand = loadForSession().AsCommand();
            CommandUtil.Execute(loadCommand);
        }
    }

    /// <summary>A load outlives its session for a moment. What it found then counts no more, and the next session has to load anew.</summary>
    private IEnumerator loadForSession()
    {
        var session = endedSessions;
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
            clear();
            loadCommand = null;
            loadIfNeeded();
        }
    }

    private void disconnected()
    {
        endedSessions++;
        requested &= staysRequested;
        clear();
    }

    private void clear()
    {
        Initialized = false;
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

        markDirty();
    }

    private void deleted(DeleteArchetypes message)
    {
        remove(message.Archetypes);
        markDirty();
    }
}
