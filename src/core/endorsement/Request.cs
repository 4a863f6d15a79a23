namespace vrk.core.endorsement;

/// <summary>A question that any of those who subscribed to it can deny.</summary>
public class Request
{
    public bool Denied { get; set; }

    public void Deny() => Denied = true;
}
