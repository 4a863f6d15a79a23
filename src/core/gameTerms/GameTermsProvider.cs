/*
 * Hands questions about game terms to a single source, which has to be set first. Connect builds a
 * ZarnGameTermsSource from the session and passes it to SetSource; a second call throws and keeps
 * the first source. Until one is set, Version, Request and GetGameTerms throw.
 */
using vrk.core.serverData;

namespace vrk.core.gameTerms;

/// <summary>The terms of the game. A service of the scene, which start-up gives its source.</summary>
[LoadedAtSignIn]
public class GameTermsProvider : Component, IAsyncData, IVersionedModel, IConnectedService
{
    private IGameTermsSource? source;

    /// <summary>
    /// Reads the field, not the property, so that asking too early gives false instead of an
    /// exception.
    /// </summary>
    public bool Initialized => source is { Initialized: true };

    public ulong Version => Source.Version;

    private IGameTermsSource Source => source ?? throw new InvalidOperationException("The game terms have no source yet.");

    void IConnectedService.Connect(SessionProvider session) => SetSource(new ZarnGameTermsSource(session));

    /// <summary>Sets the source, once.</summary>
    public void SetSource(IGameTermsSource newSource)
    {
        if (source is not null)
        {
            throw new InvalidOperationException($"source was already provided: {source} ... ignoring new source: {newSource}");
        }

        source = newSource;
    }

    public void Request() => Source.Request();

    /// <inheritdoc cref="IGameTermsSource.GetGameTerms"/>
    public GameTermsForContext GetGameTerms(string context) => Source.GetGameTerms(context);
}
