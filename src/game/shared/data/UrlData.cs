namespace vantrel.data;

/// <summary>Where a link leads.</summary>
public sealed class UrlData(string url) : DataComponent
{
    public string Url => url;

    public override string ToString() => $"{base.ToString()}: {url}";
}
