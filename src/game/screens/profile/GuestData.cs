using vrk.core.attributes;

namespace vantrel.profile;

/// <summary>Whether an account is that of a guest, who hasn't chosen a name and a password yet.</summary>
public sealed class GuestData(Attribute<bool?> guestAttribute) : DataComponent, IVersionedModel
{
    public bool IsGuest => guestAttribute.Value == true;

    public ulong Version => guestAttribute.Version;
}
