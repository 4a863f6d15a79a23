/*
 * Builds the account component from its serialized form, then composes it with server settings
 * that are read from the component's own AccountSettings attribute, so it must exist first.
 */
using vantrel.cards.archetypes;
using vrk.core.account;
using vrk.core.data.composition;
using vrk.core.settings.serverSettings;

namespace vantrel.profile;

/// <summary>Decides what data belongs to the player's account.</summary>
public sealed class VantrelAccount : IAccountFactory
{
    public AccountComponent Create(SerializableAccount account)
    {
        var made = new AccountComponent(account);
        _ = new DataComposition(made, new ServerSettingsData(made.GetAttribute(VantrelAttributes.AccountSettings)));
        return made;
    }
}
