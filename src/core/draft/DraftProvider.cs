using vrk.core.data;
using vrk.core.ids;
using vrk.core.serverData;

namespace vrk.core.draft;

/// <summary>Gets the drafts of the player.</summary>
public interface IDraftSource
{
    void Request();
}

/// <summary>Knows all runs of the player for which they pick cards.</summary>
[LoadedAtSignIn]
public sealed class DraftProvider : MapProvider<DraftEntryID, DraftVersionModel>, IAsyncData
{
    private IDraftSource? source;

    /// <summary>The last one counts.</summary>
    public void SetSource(IDraftSource newSource) => source = newSource;

    public void Request() => source?.Request();

    public void UpdateState(DraftEntryID id, DraftUserState state)
    {
        if (!writableAll.TryGetValue(id, out var draft))
        {
            writableAll[id] = draft = new DraftVersionModel(id);
        }

        draft.UpdateState(state);
    }

    public void DraftEnded(DraftEnded message)
    {
        if (message.InstanceID is { } id && writableAll.TryGetValue(id, out var draft))
        {
            draft.Clear();
            writableAll.Remove(id);
        }
    }

    public void Clear()
    {
        writableAll.Clear();
        Initialized = false;
    }
}
