/*
 * Draws a car's mirrors, shut lines and door handles with the builder b, and plain wheels for a
 * car that is far away. AddDetails fits the doors between cabin and wheels and passes their
 * positions along the car to AddMirrors and AddShutLine. Paint, mirroring and pushed transforms
 * stay set on b, so both methods that mirror switch it off again at the end.
 */
using System;
using System.Numerics;

/// <content>What most cars have: mirrors, doors and handles. Also the wheels of cars that are far away.</content>
public sealed partial class CarSculptor
{
    private void AddDetails()
    {
        if (shape.Has("bare"))
            return;
        float door = HasCabin ? shape.Cabin[3] * shape.HalfLength : 0.12f * shape.HalfLength;
        AddMirrors(door - 0.14f);
        if (shape.Has("no-doors"))
            return;
        // The door shrinks to fit between the wheels. With axles at 1.3 and -1.3 and a radius of
        // 0.33 the limit is 2.6 - 0.792 = 1.808, so the length stays 1.25.
        float length = MathF.Min(1.25f, shape.FrontAxle - shape.RearAxle - (shape.Wheels.Radius * 2.4f));
        float front = MathF.Min(door - 0.05f, shape.FrontAxle - shape.Wheels.Radius - 0.12f);
        AddShutLine(front);
        AddShutLine(front - length);
        // The rear door is 0.85 of a front door long, but its line stops 0.1 short of the rear
        // wheel.
        if (shape.Has("four-doors"))
            AddShutLine(MathF.Max(front - (length * 1.85f), shape.RearAxle + shape.Wheels.Radius + 0.1f));
        b.Paint = Chrome;
        float y = Belt(front - length) - 0.2f;
        StripeOnSide(front - length + 0.08f, front - length + 0.22f, y, y + 0.03f, 0.02f);
    }

    private void AddShutLine(float z)
    {
        b.Paint = Fixed(colors.Body.Times(0.42f), shape.Gloss * 0.5f);
        StripeOnSide(z - 0.009f, z + 0.009f, shape.Floor + 0.08f, Belt(z) - 0.015f, 0.011f);
    }

    private void AddMirrors(float z)
    {
        float y = Belt(z) + 0.1f;
        float x = HalfWidth(z) + 0.09f;
        b.Mirrored = true;
        b.Paint = Body;
        b.BevelledBox(new Vector3(x, y, z), new Vector3(0.2f, 0.13f, 0.09f), 0.025f);
        b.Paint = Fixed(0x9fc4dc, 1f);
        b.Box(new Vector3(x, y, z - 0.045f), new Vector3(0.16f, 0.09f, 0.01f));
        b.Paint = Dark;
        b.Rod(new Vector3(x - 0.08f, y - 0.05f, z + 0.01f), new Vector3(x - 0.18f, y - 0.1f, z + 0.02f), 0.018f, 4);
        b.Mirrored = false;
    }

    private void AddFarWheels()
    {
        float middle = CarWheel.Middle(shape);
        b.Mirrored = true;
        AddFarWheel(shape.RearAxle, shape.Wheels.Radius);
        AddFarWheel(shape.FrontAxle, shape.Wheels.FrontRadius);
        b.Mirrored = false;

        void AddFarWheel(float z, float radius)
        {
            // The quarter turn points the turned shape's axis outward along x; lifting it by its
            // radius sets the wheel on y = 0.
            b.Push(Matrix4x4.CreateRotationZ(-MathF.PI / 2f) * Matrix4x4.CreateTranslation(middle - (shape.Wheels.Width / 2f), radius, z));
            b.Paint = Fixed(0x202226, 0.1f);
            b.Turned([new(0f, 0f), new(radius, 0f), new(radius, shape.Wheels.Width), new(radius * 0.66f, shape.Wheels.Width)], 7);
            b.Paint = Fixed(shape.Wheels.Rim, 0.5f);
            b.Turned([new(radius * 0.66f, shape.Wheels.Width), new(0f, shape.Wheels.Width)], 7);
            b.Pop();
        }
    }
}
