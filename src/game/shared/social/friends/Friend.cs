using vrk.core.account;
using vrk.core.social;

namespace vantrel.social.friends;

/// <summary>Another player whom this one knows. Their data object is made when somebody first asks for it.</summary>
public class Friend : NameLookup, ISocialUser<Presence>, IComparable<Friend>
{
    private readonly string screenname;

    public Friend(string screenname, AccountID accountID, Presence status)
    {
        this.screenname = screenname;
        AccountID = accountID;
        CurrentStatus = status;
    }

    public AccountID AccountID { get; set; }

    public virtual string Screenname => screenname;

    public Presence CurrentStatus
    {
        get;
        set => change(ref field, value);
    }

    public bool IsOnline => CurrentStatus is not (Presence.Offline or Presence.NONE);

    public bool IsAvailable => IsOnline;

    /// <summary>Whether they could play at once.</summary>
    public bool AvailableForChallenge => CurrentStatus == Presence.Online;

    /// <summary>The busier first, and then by name.</summary>
    public static int Compare(Friend? one, Friend? other) =>
        one is null || other is null ? (one is null ? 0 : 1) - (other is null ? 0 : 1)
        : one.CurrentStatus != other.CurrentStatus ? other.CurrentStatus.CompareTo(one.CurrentStatus)
        : string.Compare(one.Screenname, other.Screenname, StringComparison.CurrentCulture);

    public int CompareTo(Friend? other) => Compare(this, other);

    protected override string? name() => Screenname;

    protected override DataComposition? compose()
    {
        var made = new DataComposition(1);
        made.Add(this);
        return made;
    }
}
