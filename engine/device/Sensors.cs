/*
 * Reads the first accelerometer and the first gyroscope that SDL lists, opening both at the first
 * question asked while the window is open. A closed window, a missing sensor or a failed reading
 * gives a zero vector.
 */
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Tomoshibi.Engine;

/// <summary>Accelerometer and gyroscope where the machine has them; zero elsewhere.</summary>
static unsafe class Sensors
{
    /// <summary>
    /// In metres per second squared: a reading of 9.80665 along an axis becomes -1 in Acceleration.
    /// </summary>
    const float Gravity = 9.80665f;

    static bool isOpen;
    static SDL_Sensor* accelerometer, gyroscope;

    /// <summary>In multiples of gravity: an upright device that lies still has (0, -1, 0).</summary>
    public static Vector3 Acceleration => Read(ref accelerometer) / -Gravity;
    /// <summary>Turn in radians a second.</summary>
    public static Vector3 Rotation => Read(ref gyroscope);

    public static bool HasGyroscope
    {
        get
        {
            if (Window.IsOpen && !isOpen)
                Open();
            return gyroscope != null;
        }
    }

    /// <summary>
    /// The sensor comes by reference because Open may fill that very field halfway through; a
    /// copied pointer would still be null at the first reading.
    /// </summary>
    static Vector3 Read(ref SDL_Sensor* sensor)
    {
        if (!Window.IsOpen)
            return default;
        if (!isOpen)
            Open();
        if (sensor == null)
            return default;
        SDL_UpdateSensors();
        Vector3 values = default;
        return SDL_GetSensorData(sensor, (float*)&values, 3) ? values : default;
    }

    static void Open()
    {
        // Set before anything can fail, so a machine without sensors is searched once and not at
        // each reading.
        isOpen = true;
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_SENSOR))
            return;
        using var sensors = SDL_GetSensors();
        for (var i = 0; sensors != null && i < sensors.Count; i++)
        {
            var kind = SDL_GetSensorTypeForID(sensors[i]);
            if (kind == SDL_SensorType.SDL_SENSOR_ACCEL && accelerometer == null)
                accelerometer = SDL_OpenSensor(sensors[i]);
            else if (kind == SDL_SensorType.SDL_SENSOR_GYRO && gyroscope == null)
                gyroscope = SDL_OpenSensor(sensors[i]);
        }
    }
}
