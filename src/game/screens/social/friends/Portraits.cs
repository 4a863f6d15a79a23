using vrk.core.account;
using vrk.engine.content;

namespace vantrel.social.friends;

/// <summary>The animals and lands by which players know each other.</summary>
public sealed class Portraits : Asset
{
    /// <summary>Names of pictures. Each has its animal, and its land at the same place.</summary>
    [Authored]
    private string[] animals = [];

    [Authored]
    private string[] lands = [];

    public string AnimalOf(AccountID account) => animals[indexOf(account)];

    public string LandOf(AccountID account) => lands[indexOf(account)];

    /// <summary>The same for everybody, everywhere and at any time.</summary>
    private int indexOf(AccountID account)
    {
        var sum = 0u;

        foreach (var part in ((Guid)account).ToByteArray())
        {
            sum = (sum * 31) + part;
        }

        return (int)(sum % (uint)animals.Length);
    }
}
