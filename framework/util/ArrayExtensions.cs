namespace Ostrel.Core.Extensions;

public static class ArrayExtensions
{
    /// <summary>Visits every place of an array of any rank, the first dimension fastest. The indices are only valid during the call.</summary>
    public static void ForEach(this Array array, Action<Array, int[]> action)
    {
        int[] indices = new int[array.Rank];
        for (int left = array.Length; left > 0; left--)
        {
            action(array, indices);
            for (int dimension = 0; dimension < indices.Length && ++indices[dimension] == array.GetLength(dimension); dimension++)
                indices[dimension] = 0;
        }
    }
}
