/*
 * Waits until the archetypes are initialized, then dispatches the deletions, additions and updates
 * of a content message to the session as offline messages.
 */
using System.Collections;
using vantrel.content.messages;
using vrk.core;
using vrk.core.archetypes;
using vrk.core.archetypes.messages;
using vrk.core.commands;
using vrk.core.session;

namespace vantrel.content.commands;

public sealed class UpdateArchetypesCommand(ArchetypeContentData message) : Command
{
    protected override IEnumerator execute()
    {
        var archetypes = Archetypes.Find();

        // Checks again after each yield, without a limit: the command stays pending as long as the
        // archetypes aren't ready.
        while (!archetypes.Initialized)
        {
            yield return null;
        }

        var session = Finder.FindOrThrow<SessionProvider>();

        // Only a missing list is skipped; an empty one is still dispatched.
        if (message.DeletedArchetypes is { } deleted)
        {
            session.DispatchOfflineMessage(new DeleteArchetypes { Archetypes = deleted }, sanitize: false);
        }

        if (message.AddedArchetypes is { } added)
        {
            session.DispatchOfflineMessage(new AddArchetypes { Archetypes = added }, sanitize: false);
        }

        if (message.UpdatedArchetypes is { } updated)
        {
            session.DispatchOfflineMessage(new UpdateArchetypes { Archetypes = updated }, sanitize: false);
        }
    }
}
