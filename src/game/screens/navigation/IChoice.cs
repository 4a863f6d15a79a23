namespace vantrel.navigation;

/// <summary>Something among the data of a screen that players choose there and miss when they come back, such as a filter.</summary>
public interface IChoice
{
    /// <summary>A value that needs nothing of the game around it, since it outlives that; null where nothing can be chosen.</summary>
    object? Chosen { get; set; }
}
