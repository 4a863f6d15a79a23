using System.Collections;
using vantrel.content.messages;
using vrk.core;
using vrk.core.abilities;
using vrk.core.abilities.messages;
using vrk.core.commands;
using vrk.core.session;

namespace vantrel.content.commands;

public sealed class UpdateAbilitiesCommand(AbilityContentData message) : Command
{
    protected override IEnumerator execute()
    {
        var abilities = AbilitiesProvider.Find();

        while (!abilities.Initialized)
        {
            yield return null;
        }

        var session = Finder.FindOrThrow<SessionProvider>();

        if (message.DeletedAbilities is { } deleted)
        {
            session.DispatchOfflineMessage(new DeleteAbilities { Abilities = deleted }, sanitize: false);
        }

        if (message.AddedAbilities is { } added)
        {
            session.DispatchOfflineMessage(new AddAbilities { Abilities = added }, sanitize: false);
        }

        if (message.UpdatedAbilities is { } updated)
        {
            session.DispatchOfflineMessage(new UpdateAbilities { Abilities = updated }, sanitize: false);
        }
    }
}
