using vrk.core.ids;
using vrk.core.serverData;

namespace vrk.core.draft;

/// <summary>Has the game server tell a provider of the player's drafts.</summary>
public sealed class ZarnDraftSource : ZarnSource<ActiveDrafts>, IDraftSource
{
    private readonly DraftProvider model;

    public ZarnDraftSource(DraftProvider provider, SessionProvider session)
        : base(session, hearsOfChanges: true)
    {
        model = provider;
        session.AddListener<DraftStateUpdated>(update);
        session.AddListener<DraftEnded>(model.DraftEnded);
    }

    protected override void ask() => sessionProvider.WriteSimpleMessage("GetActiveDrafts");

    protected override void take(ActiveDrafts answer)
    {
        var drafts = new Dictionary<DraftEntryID, DraftVersionModel>();

        foreach (var (id, state) in answer.States)
        {
            drafts[id] = new DraftVersionModel(id);
            drafts[id].UpdateState(state);
        }

        model.Initialize(drafts);
    }

    protected override void forget() => model.Clear();

    private void update(DraftStateUpdated message)
    {
        if (message is { InstanceID: { } id, State: { } state })
        {
            model.UpdateState(id, state);
        }
    }
}
