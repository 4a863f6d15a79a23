using vrk.core.data;
using vrk.core.errors;

namespace vrk.core.matchmaking;

/// <summary>The player's one request for a match, wherever it is made. Who knows of the request follows its <see cref="MatchmakingState"/>.</summary>
public sealed class MatchmakingProvider : DataProvider
{
    private IMatchmakingSource? source;

    /// <inheritdoc cref="IMatchmakingSource.Current"/>
    public MatchmakingState? Current => Source.Current;

    public override ulong Version => base.Version + Versions.Of(source);

    private IMatchmakingSource Source => source ?? throw new InvalidOperationException("Matchmaking not initialized!");

    public static MatchmakingProvider Find() => Finder.FindOrThrow<MatchmakingProvider>();

    /// <summary>Called once, before the player signs in.</summary>
    public void SetSource(IMatchmakingSource newSource)
    {
        source = source is null ? newSource : throw new InvalidOperationException("Source already set.");
        Initialized = true;
    }

    /// <inheritdoc cref="IMatchmakingSource.RequestMatch"/>
    public MatchmakingState RequestMatch(IRequest request) => Source.RequestMatch(request);

    /// <inheritdoc cref="IMatchmakingSource.CancelRequest"/>
    public void CancelRequest() => Source.CancelRequest();

    /// <inheritdoc cref="IMatchmakingSource.TryCancelRequest"/>
    public bool TryCancelRequest() => Source.TryCancelRequest();

    /// <inheritdoc cref="IMatchmakingSource.TerminateRequest"/>
    public void TerminateRequest(ErrorInfo reason) => Source.TerminateRequest(reason);

    /// <summary>Who puts the device away doesn't want to find themselves in a match.</summary>
    protected override void OnPaused(bool paused)
    {
        if (paused)
        {
            source?.TryCancelRequest();
        }
    }
}
