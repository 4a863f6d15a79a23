/*
 * Keeps one list of objects per tag; Move updates it when a tag changes, while FindActive checks
 * activity at each look-up, so inactive objects stay listed and keep their place.
 */
namespace vrk.engine.scene;

/// <summary>The tagged objects of a game, in the order in which they got their tags.</summary>
internal sealed class TagIndex
{
    private readonly Dictionary<string, List<SceneObject>> tagged = [];

    public void Move(SceneObject owner, string from, string to)
    {
        // Going on would send the owner to the end of its own list.
        if (from == to)
        {
            return;
        }

        if (tagged.TryGetValue(from, out var old))
        {
            old.Remove(owner);
        }

        // With an empty new tag, or once dead, the owner only leaves its old list.
        if (to.Length > 0 && owner.Life != Life.Dead)
        {
            if (!tagged.TryGetValue(to, out var owners))
            {
                tagged[to] = owners = [];
            }

            owners.Add(owner);
        }
    }

    public void FindActive(string tag, List<SceneObject> found)
    {
        if (tagged.TryGetValue(tag, out var owners))
        {
            foreach (var owner in owners)
            {
                if (owner.ActiveInHierarchy)
                {
                    found.Add(owner);
                }
            }
        }
    }
}
