/*
 * Runs LoadProtoCacheArchetypes to its end, one step per yield, then has the factory turn each
 * entry of its list into a component that is kept in memory.
 */
using System.Collections;
using vrk.core.archetypes.commands;
using vrk.core.errors;

namespace vrk.core.archetypes;

/// <summary>Keeps all archetypes in memory, and the server's last full list in a single file.</summary>
public sealed class ZarnProtoCacheArchetypeSource(
    SessionProvider sessionProvider, IArchetypeFactory factory, string protoCacheFilePath, IHandleErrorInfo? errorHandler = null)
    : MemoryArchetypeSource(sessionProvider, factory, errorHandler)
{
    protected override IEnumerator load()
    {
        var loading = new LoadProtoCacheArchetypes(protoCacheFilePath, sessionProvider);

        foreach (var step in loading)
        {
            yield return step;
        }

        // The list is null after a lost session, and also when the server confirmed a checksum for
        // which there is no list. Neither case adds anything or reaches finish.
        if (loading.ProtoArchetypes is not { } found)
        {
            reportFailure();
            yield break;
        }

        foreach (var archetype in found)
        {
            add(archetype.ToComponent(factory));
        }

        finish();
    }
}
