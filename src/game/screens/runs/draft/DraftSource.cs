using vrk.core.draft;

namespace vantrel.runs.draft;

/// <summary>Connects the player's drafts with the game server.</summary>
public sealed class DraftSource : Component, IConnectedService
{
    void IConnectedService.Connect(SessionProvider session)
    {
        var provider = this.GetComponentOrThrow<DraftProvider>();
        provider.SetSource(new ZarnDraftSource(provider, session));
    }
}
