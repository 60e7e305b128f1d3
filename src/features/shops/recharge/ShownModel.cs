namespace Lantern;

/// <summary>Offers name the model that they are about in a text of the server.</summary>
internal static class ShownModel
{
    /// <param name="parts">From <paramref name="at"/> on: the model, its size in hundredths, three places, three angles.</param>
    public static PlayerSculptParam Read(string[] parts, int at, Node place, int system = 0)
    {
        var numbers = parts[at..(at + 8)].Select(part => part.QXToFloat()).ToArray();
        return new()
        {
            systemUId = system, instanceID = (int)numbers[0], scale = numbers[1] / 100, pos = new(numbers[2], numbers[3], numbers[4]),
            _modelRotate = new(numbers[5], numbers[6], numbers[7]), centerSprite = place.Get<Sprite>(),
            job = My.Character.mJob, gender = My.Character.mGender,
        };
    }
}
