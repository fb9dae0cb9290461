using System;
using Engine;

namespace Quorvi.Sponsors;

/// <summary>A sponsor, and the look of its full-screen ads, which are called breaks.</summary>
public sealed record SponsorBrand(string Id, string Stage, string Place, string Car, int Paint, string Icon, Color[] Ground, Color Name, Color Accent)
{
    public string NameId => $"sponsor_{Id}_name";

    public string SloganId => $"sponsor_{Id}_slogan";

    /// <summary>Creates the 3D scene of its break. <see cref="SponsorStage.PutUp"/> fills it later.</summary>
    public SponsorStage MakeStage()
    {
        var holder = new SceneObject("SponsorStage");
        SponsorStage stage = Stage switch
        {
            "garage" => holder.Add<GarageSponsorStage>(),
            "road" => holder.Add<RoadsideSponsorStage>(),
            _ => throw new InvalidOperationException($"The sponsor '{Id}' wants the unknown stage '{Stage}'."),
        };
        stage.Brand = this;
        return stage;
    }
}
