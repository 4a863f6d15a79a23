namespace vrk.core.account;

/// <summary>Makes the client's record of an account, with all that the game adds to it.</summary>
public interface IAccountFactory
{
    AccountComponent Create(SerializableAccount account);
}
